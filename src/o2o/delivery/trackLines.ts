export interface Spot { latitude: number, longitude: number }

/** The place on a stretch of road that is nearest to the courier, and how far off he is. */
function nearest(from: Spot, to: Spot, courier: Spot) {
  const along = { latitude: to.latitude - from.latitude, longitude: to.longitude - from.longitude }
  const length = along.latitude ** 2 + along.longitude ** 2
  const part = length
    ? ((courier.latitude - from.latitude) * along.latitude + (courier.longitude - from.longitude) * along.longitude) / length
    : 0
  const share = Math.min(Math.max(part, 0), 1)
  const spot = { latitude: from.latitude + share * along.latitude, longitude: from.longitude + share * along.longitude }
  return between(spot, courier)
}

const between = (one: Spot, other: Spot) => Math.hypot(one.latitude - other.latitude, one.longitude - other.longitude)

/** Cuts the courier's road where he is: what lies behind him, and what is still to come. */
export function cutRoad(road: Spot[], courier: Spot): [behind: Spot[], ahead: Spot[]] {
  if (road.length < 2) return [[], []]
  const distances = road.slice(1).map((to, at) => nearest(road[at], to, courier))
  const cut = distances.indexOf(Math.min(...distances)) + 1
  return [[...road.slice(0, cut), courier], [courier, ...road.slice(cut)]]
}
