/** Gathers neighbours of the same day. The server groups each page by itself, but a day may go on over the next one. */
export function byDay<Item extends { time_interval: string }>(items: Item[]) {
  const days: { name: string, items: Item[] }[] = []
  for (const item of items) {
    const last = days.at(-1)
    if (last?.name === item.time_interval) last.items.push(item)
    else days.push({ name: item.time_interval, items: [item] })
  }
  return days
}
