// A figure that the server leaves out must not be read as "null佣金". A text around figures is put together by `known`,
// which gives nothing where one of them is missing; what tests them first may do without.

/** Words or a unit stand in it, or it is a figure with its unit: `${price}${credit}`. Keys and addresses are no texts. */
const isText = ({ quasis }) => quasis.some(({ value }) => /[\u4E00-\u9FFF￥¥%²]/.test(value.raw)) || quasis.every(({ value }) => /^[+:：]?$/.test(value.raw))

/** Fields of records come from the server. The app's own have these names, or stand in one of its `$` records. */
const isOwn = ({ object, property, computed }) => computed || /^(length|value|name|label)$/.test(property.name) || /^\$/.test(object.name ?? '')
function isFigure(node) {
  if (node.type === 'ChainExpression') return isFigure(node.expression)
  return node.type === 'MemberExpression' ? !isOwn(node) : node.type === 'Identifier' && node.name.includes('_')
}

/** What is known to be true where the node stands: `price && …`, `price ? … : …`. */
function conditionsOf(node) {
  const { parent } = node
  if (!parent || /Function|Program|VExpressionContainer/.test(parent.type)) return []
  const isUnder = (parent.type === 'LogicalExpression' && parent.operator === '&&' && parent.right === node) || (parent.type === 'ConditionalExpression' && parent.consequent === node)
  return [...isUnder ? [parent.left ?? parent.test] : [], ...conditionsOf(parent)]
}

export const knownFiguresRule = {
  meta: { type: 'problem', schema: [], messages: { plain: 'Without {{figure}} this text is wrong: write known`…`, which is nothing then.' } },
  create(context) {
    const { sourceCode } = context
    const check = {
      TemplateLiteral(node) {
        if (node.parent.type === 'TaggedTemplateExpression' || !isText(node)) return
        const conditions = conditionsOf(node).map(condition => sourceCode.getText(condition)).join(' ')
        const missing = node.expressions.find(figure => isFigure(figure) && !conditions.includes(sourceCode.getText(figure)))
        if (missing) context.report({ node, messageId: 'plain', data: { figure: sourceCode.getText(missing) } })
      },
    }
    return sourceCode.parserServices.defineTemplateBodyVisitor?.(check, check) ?? check
  },
}
