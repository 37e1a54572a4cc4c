// A figure that the server leaves out must not be read as "null佣金", nor leave a lone "元" behind. A text around figures is
// put together by `known`, which gives nothing where one of them is missing. What tests them first may do without, and so
// may what says something else in their place: `{{ order.price ?? '--' }}元`.

/** Words or a unit stand in it, or it is a figure with its unit: `${price}${credit}`. Keys and addresses are no texts. */
const isText = ({ quasis }) => quasis.some(({ value }) => /[\u4E00-\u9FFF￥¥%²]/.test(value.raw)) || quasis.every(({ value }) => /^[+:：]?$/.test(value.raw))

/** A place or a size on the screen. */
const isStyle = ({ parent }) => parent.type === 'Property' && /^(left|top|width|height|background)$/.test(parent.key.name)

/** What stands around a figure in a template. */
const sign = /[￥¥]$/
const unit = /^(\/?[元折%人件单份次张个户天条]|\$\w+\.name)/

/** Fields of records come from the server. The app's own have these names, or stand in one of its own records. */
const ownNames = /^(length|value|name|label|text|title|unit|index|id)$/
const isOwn = ({ object, property, computed }) => computed || ownNames.test(property.name) || /^(\$.*|query)$/.test(object.name ?? '')

/** What a text shows of `a ? b : c`, `a || b` and `Number(a)`. */
function shownBy(node) {
  switch (node.type) {
    case 'ChainExpression':
    case 'TSNonNullExpression': return shownBy(node.expression)
    case 'ConditionalExpression': return [node.consequent, node.alternate].flatMap(shownBy)
    case 'LogicalExpression': return shownBy(node.right)
    case 'CallExpression': return node.callee.name === 'Number' ? node.arguments.flatMap(shownBy) : []
    default: return [node]
  }
}

/** `({ price }) => …`, `const { price } = order`, `v-for="{ price } in orders"`: a name that was taken out of a record. */
function isTakenOut(name) {
  let { parent } = name
  if (parent?.type !== 'Property' || parent.value !== name) return false
  while (/Property|Pattern/.test(parent.type)) parent = parent.parent
  return parent.type === 'VariableDeclarator' ? /^(Member|Identifier)/.test(parent.init?.type) : /Function|VForExpression/.test(parent.type)
}

const directive = (element, ...names) => element.startTag.attributes.find(({ directive, key }) => directive && names.includes(key.name.name))

/** What `v-if` has tested before an element is drawn, in its own line and in those of its `v-else`. */
function drawnIf(element) {
  const test = directive(element, 'if', 'else-if')?.value?.expression
  const before = directive(element, 'else', 'else-if') && element.parent.children.filter(({ type }) => type === 'VElement')
  const former = before?.[before.indexOf(element) - 1]
  return [...test ? [test] : [], ...former ? drawnIf(former) : []]
}

/** What is known to be true where the node stands: `price && …`, `price ? … : …`. */
function conditionsOf(node) {
  const { parent } = node
  if (!parent || /Function|Program|VDocumentFragment/.test(parent.type)) return []
  if (parent.type === 'VElement') return [...parent.startTag === node ? [] : drawnIf(parent), ...conditionsOf(parent)]
  const test = parent.type === 'LogicalExpression' ? parent.left : parent.test
  return [...test && test !== node ? [test] : [], ...conditionsOf(parent)]
}

/** What stands right beside a figure, also where the figure has an element of its own: `<text>{{ price }}</text>元`. */
function beside(node, step) {
  const { parent } = node
  const next = parent.children[parent.children.indexOf(node) + step]
  return next || parent.name !== 'text' ? next : beside(parent, step)
}

export const knownFiguresRule = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      plain: 'Without {{figure}} this text is wrong: write known`…`, which is nothing then.',
      lone: 'Without {{figure}} its unit stands alone: write known`…`, or what stands in its place.',
    },
  },
  create(context) {
    const { sourceCode } = context

    function originOf({ name, parent }) {
      for (let node = parent; node; node = node.parent) {
        const origin = node.type === 'VElement'
          ? node.variables.find(({ id }) => id.name === name)?.id
          : sourceCode.scopeManager.acquire(node, true)?.set.get(name)?.defs[0]?.name
        if (origin) return origin
      }
      return sourceCode.scopeManager.scopes.find(({ type }) => type === 'module')?.set.get(name)?.defs[0]?.name
    }

    function isFigure(node) {
      if (node.type === 'MemberExpression') return !isOwn(node)
      if (node.type !== 'Identifier' || ownNames.test(node.name)) return false
      return node.name.includes('_') || isTakenOut(originOf(node) ?? {})
    }

    function look(node, expressions, messageId) {
      const missing = expressions.flatMap(shownBy).find(figure =>
        isFigure(figure) && !conditionsOf(figure).some(condition => sourceCode.getText(condition).includes(sourceCode.getText(figure))))
      if (missing) context.report({ node, messageId, data: { figure: sourceCode.getText(missing) } })
    }

    const wordsOf = (node) => {
      if (node?.type === 'VText') return node.value
      return node?.expression ? sourceCode.getText(node.expression) : ''
    }

    const script = {
      TemplateLiteral(node) {
        if (node.parent.type !== 'TaggedTemplateExpression' && isText(node) && !isStyle(node)) look(node, node.expressions, 'plain')
      },
    }
    const template = {
      ...script,
      'VElement > VExpressionContainer[expression]'(node) {
        if (sign.test(wordsOf(beside(node, -1))) || unit.test(wordsOf(beside(node, 1)))) look(node, [node.expression], 'lone')
      },
    }
    return sourceCode.parserServices.defineTemplateBodyVisitor?.(template, script) ?? script
  },
}
