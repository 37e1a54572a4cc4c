import ts from 'typescript'
import { expect, test } from 'vitest'
import type { Shape } from '@/common/tidy'

const index = 'src/common/endpoints/index.ts'
const { options } = ts.parseJsonConfigFileContent(ts.readConfigFile('tsconfig.json', ts.sys.readFile).config, ts.sys, '.')
const program = ts.createProgram([index], options)
const checker = program.getTypeChecker()
const file = program.getSourceFile(index) as ts.SourceFile

const typeOf = (symbol: ts.Symbol) => checker.getTypeOfSymbolAtLocation(symbol, file)
const mayBeNull = (type: ts.Type) => type.isUnion() && type.types.some(({ flags }) => flags & ts.TypeFlags.Null)
const isList = (shape: Shape) => Array.isArray(shape) || '*' in shape

/** `[]` and `never[]` stand for "there is none" where it would be a record. */
const isNever = (type: ts.Type) => (checker.isArrayType(type) || checker.isTupleType(type))
  && checker.getTypeArguments(type as ts.TypeReference).every(({ flags }) => flags & ts.TypeFlags.Never)

/** Whether an answer may do without it: a list is always there but for an optional one; in place of a record may stand `null`, `''` or `[]`. */
const mayLack = (type: ts.Type, shape: Shape, isOptional: boolean) =>
  isOptional || (!isList(shape) && type.isUnion() && type.types.some(part => !(part.flags & ts.TypeFlags.Object) || isNever(part)))

/** A record that holds nothing but lists. */
const holdsLists = (type: ts.Type, shape: Shape) => !isList(shape) && !type.isUnion()
  && checker.getPropertiesOfType(type).every(({ name }) => name in shape && isList((shape as Record<string, Shape>)[name]))

/** Nothing where no list stands in it. `around`: the types that it stands in. */
function shapeOf(type: ts.Type, around: ts.Type[] = []): Shape | undefined {
  if (type.isUnion()) {
    const shapes = type.types.map(part => shapeOf(part, around))
    return shapes.find(Array.isArray) ?? shapes.find(Boolean)
  }
  if (!(type.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection)) || isNever(type)) return undefined
  if (checker.isArrayType(type) || checker.isTupleType(type)) {
    const [row] = checker.getTypeArguments(type as ts.TypeReference)
    return [shapeOf(row, around), mayBeNull(row) ? null : undefined].filter(part => part !== undefined)
  }
  // A category holds others of its type.
  if (around.filter(one => one === type).length > 2) return undefined
  const inside = [...around, type]
  const [entry] = checker.getIndexInfosOfType(type)
  const fields = checker.getPropertiesOfType(type)
  if (entry && !fields.length) return { '*': shapeOf(entry.type, inside) ?? {} }
  const shapes = fields.flatMap((field) => {
    const shape = shapeOf(typeOf(field), inside)
    return shape ? [[field.name + (mayLack(typeOf(field), shape, Boolean(field.flags & ts.SymbolFlags.Optional)) ? '?' : ''), shape]] : []
  })
  return shapes.length ? Object.fromEntries(shapes) as Shape : undefined
}

// By it each answer arrives as its type says. `npx vitest run -u lists` writes it.
test('the table of the lists in all answers is complete', async () => {
  const endpoints = checker.getExportsOfModule(checker.getSymbolAtLocation(file) as ts.Symbol).find(({ name }) => name === 'endpoints')
  const names: Record<string, string[]> = {}
  for (const endpoint of checker.getPropertiesOfType(typeOf(endpoints as ts.Symbol))) {
    const answer = checker.getPropertiesOfType(typeOf(endpoint)).find(({ name }) => name.startsWith('__@answer'))
    const type = answer && typeOf(answer)
    const shape = type && shapeOf(type)
    if (!shape) continue
    const told = holdsLists(type, shape) ? { '!': {}, ...shape } : shape
    ;(names[(mayLack(type, shape, false) ? '?' : '') + JSON.stringify(told)] ??= []).push(endpoint.name)
  }

  await expect(`// Where lists stand in the answers, as their types say.
export const lists = \`
${Object.entries(names).map(([shape, alike]) => `${alike.join(' ')} ${shape}`).join('\n')}
\`
`).toMatchFileSnapshot('../../src/common/endpoints/lists.ts')
})
