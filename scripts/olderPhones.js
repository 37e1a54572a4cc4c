// The script engines of older phones lack these methods: the phone app's script and the browser's page begin with this file.
(() => {
  const { prototype: array } = Array
  const { prototype: string } = String
  const escaped = text => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')

  function at(index) {
    const place = Math.trunc(index) || 0
    return this[place < 0 ? this.length + place : place]
  }
  function findLastIndex(test, self) {
    let index = this.length - 1
    while (index >= 0 && !test.call(self, this[index], index, this)) index--
    return index
  }
  const missing = [
    [array, { at, findLastIndex, findLast(test, self) { return this[findLastIndex.call(this, test, self)] } }],
    [string, {
      at(index) { return at.call(String(this), index) },
      replaceAll(found, by) { return this.replace(found instanceof RegExp ? found : new RegExp(escaped(String(found)), 'g'), by) },
    }],
  ]
  for (const [prototype, methods] of missing) {
    for (const [name, value] of Object.entries(methods)) {
      if (!prototype[name]) Object.defineProperty(prototype, name, { value, configurable: true, writable: true })
    }
  }
})()
