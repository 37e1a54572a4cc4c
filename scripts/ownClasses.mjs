import { existsSync, readFileSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import { parse } from 'vue/compiler-sfc'

// A style reaches into the components that stand in its template, as far as their outermost element: that is how they get
// a class from outside. It also gets there by accident, where both have chosen the same name for something else.

const isElement = ({ type }) => type === 1
const isComponent = ({ tag }) => /[A-Z]|^[qu]-/.test(tag)
const opensChoice = ({ props }) => !props.some(({ name }) => name === 'else' || name === 'else-if')

/** The names in `class="a b"` and `:class="['a', { b: isChosen }]"`. */
const classesOf = ({ props }) => props.flatMap(({ name, value, arg, exp }) => {
  if (name === 'class') return value.content.split(/\s+/)
  if (arg?.content !== 'class') return []
  return [...exp.content.matchAll(/'([^']+)'|[{,]\s*(\w+)\s*(?=[,:}])/g)].flatMap(([, text, key]) => key ?? text.split(/\s+/))
})

/** The names that the scoped styles select, at the end of a selector. */
const styledBy = ({ styles }) => new Set(styles.filter(({ scoped }) => scoped).flatMap(({ content }) =>
  [...content.replace(/\/\*[\s\S]*?\*\/|\/\/.*/g, '').matchAll(/([^{};]+)\{/g)]
    .flatMap(([, selectors]) => selectors.split(','))
    .filter(selector => !/:deep|@/.test(selector))
    .flatMap(selector => [...selector.trim().split(/[\s>+~]+/).at(-1).matchAll(/\.([\w-]+)/g)].map(([, name]) => name))))

const read = (text, file) => {
  const { template, script, scriptSetup, styles } = parse(text, { filename: file }).descriptor
  return { file, script: `${script?.content}${scriptSetup?.content}`, elements: template?.ast.children.filter(isElement) ?? [], styled: styledBy({ styles }) }
}

function componentOf({ file, script }, { tag }) {
  const [, , path] = script.match(new RegExp(`\\b${tag}\\b.*(from |import\\()'([^']+\\.n?vue)'`)) ?? []
  const found = /^[qu]-/.test(tag) ? resolve('src/components/quillon', `${tag}.vue`) : path?.startsWith('@/') ? resolve('src', path.slice(2)) : path && resolve(dirname(file), path)
  return found && existsSync(found) ? read(readFileSync(found, 'utf8'), found) : undefined
}

/** The classes that a component's outermost element has by itself, and that its own style means. */
function ownClasses(component) {
  const { elements, styled } = component
  // Where there are several, none gets anything from outside.
  if (elements.filter(opensChoice).length !== 1) return []
  return elements.flatMap((element) => {
    const inner = isComponent(element) ? componentOf(component, element) : undefined
    return [...classesOf(element).filter(name => styled.has(name)), ...inner ? ownClasses(inner) : []]
  })
}

export const ownClassesRule = {
  meta: { type: 'problem', schema: [], messages: { shared: 'The style of .{{name}} also reaches the outermost element of <{{tag}}>, which has a class of the same name: call one of them otherwise.' } },
  create: context => ({
    'Program:exit'() {
      const page = read(context.sourceCode.text, context.filename)
      const look = (element) => {
        const component = isComponent(element) ? componentOf(page, element) : undefined
        const given = classesOf(element)
        for (const name of new Set(component ? ownClasses(component) : [])) {
          if (page.styled.has(name) && !given.includes(name)) context.report({ loc: element.loc.start, messageId: 'shared', data: { name, tag: element.tag } })
        }
        element.children.filter(isElement).forEach(look)
      }
      if (page.styled.size) page.elements.forEach(look)
    },
  }),
}
