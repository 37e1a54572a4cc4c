/** Five round figures, from the lowest, between which all prices lie. */
export function scaleOf(prices: number[]) {
  const low = Math.min(...prices)
  const high = Math.max(...prices)
  const least = (high - low || Math.abs(high) / 10 || 1) / 4
  const power = 10 ** Math.floor(Math.log10(least))
  // A scale that begins at a round figure may be one step short: then the next larger step fits.
  for (const step of [1, 2, 3, 4, 5, 6, 8, 10, 20].map(one => one * power)) {
    const start = Math.floor(low / step + 1e-9) * step
    if (step >= least * (1 - 1e-9) && start + 4 * step >= high * (1 - 1e-9)) {
      return Array.from({ length: 5 }, (_, at) => Number((start + at * step).toPrecision(12)))
    }
  }
  return [low, low + least, low + 2 * least, low + 3 * least, high]
}

/** As many decimals as the steps need. */
export function scaleText(scale: number[]) {
  const decimals = Math.max(...scale.map(figure => String(figure).split('.').at(1)?.length ?? 0))
  return scale.map(figure => figure.toFixed(decimals))
}

/** A smooth way through all points, which never swings beyond them. x counts the points, y is as given. */
export function smoothWay(points: readonly (readonly [x: number, y: number])[]) {
  const slope = (at: number) => {
    const before = points[Math.max(at, 1)][1] - points[Math.max(at, 1) - 1][1]
    const next = Math.min(at, points.length - 2)
    const after = points[next + 1][1] - points[next][1]
    return before * after > 0 ? 2 * before * after / (before + after) : 0
  }
  return points.map(([x, y], at) => {
    if (at === 0) return `M${x} ${y}`
    const [fromX, fromY] = points[at - 1]
    const third = (x - fromX) / 3
    return `C${fromX + third} ${fromY + slope(at - 1) / 3} ${x - third} ${y - slope(at) / 3} ${x} ${y}`
  }).join('')
}
