import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import { iconBody } from '../backend/images/icons.ts'

const prefix = '~icons/ph/'

/** Makes `~icons/ph/heart` a component: that Phosphor icon, in the size and colour of the text. */
export const icons = (): Plugin => ({
  name: 'icons',
  enforce: 'pre',
  resolveId: (id) => (id.startsWith(prefix) ? `\0${id}` : null),
  load(id) {
    if (!id.startsWith(`\0${prefix}`)) return null
    const name = id.slice(prefix.length + 1)
    const attributes = {
      class: 'app-icon',
      viewBox: '0 0 256 256',
      width: '1em',
      height: '1em',
      'aria-hidden': true,
      innerHTML: iconBody(name) ?? this.error(`There is no icon "${name}".`),
    }
    return `import { h } from 'vue'
export default { render: () => h('svg', ${JSON.stringify(attributes)}) }`
  },
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const licenses = bundle['licenses.md']
      if (licenses?.type !== 'asset') return
      const { name, version, author, license } = JSON.parse(
        readFileSync('node_modules/@iconify-json/ph/info.json', 'utf8'),
      )
      licenses.source += `\n## ${name} - ${version} (${license.title})\n\n${author.name}, ${license.url}\n`
    },
  },
})
