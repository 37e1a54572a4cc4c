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

/** Nothing where no list stands in it. `around`: the types that it stands in. */
function shapeOf(type: ts.Type, around: ts.Type[] = []): Shape | undefined {
  if (type.isUnion()) {
    const shapes = type.types.map(part => shapeOf(part, around))
    return shapes.find(Array.isArray) ?? shapes.find(Boolean)
  }
  if (!(type.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection))) return undefined
  if (checker.isArrayType(type) || checker.isTupleType(type)) {
    const [row] = checker.getTypeArguments(type as ts.TypeReference)
    // `[]` and `never[]` stand for "there is none", also where it would be a record.
    if (!row || row.flags & ts.TypeFlags.Never) return undefined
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
    return shape ? [[field.name, shape]] : []
  })
  return shapes.length ? Object.fromEntries(shapes) as Shape : undefined
}

// By it each answer arrives as its type says. `npx vitest run -u lists` writes it.
test('the table of the lists in all answers is complete', async () => {
  const endpoints = checker.getExportsOfModule(checker.getSymbolAtLocation(file) as ts.Symbol).find(({ name }) => name === 'endpoints')
  const lines = checker.getPropertiesOfType(typeOf(endpoints as ts.Symbol)).flatMap((endpoint) => {
    const answer = checker.getPropertiesOfType(typeOf(endpoint)).find(({ name }) => name.startsWith('__@answer'))
    const shape = answer && JSON.stringify(shapeOf(typeOf(answer)))
    return shape && shape !== '{"list":[]}' ? [`${endpoint.name} ${shape}`] : []
  })

  await expect(`// Where lists stand in the answers, as their types say; where nothing is told, in \`list\`.
export const lists = \`
${lines.join('\n')}
\`
`).toMatchFileSnapshot('../../src/common/endpoints/lists.ts')
})
