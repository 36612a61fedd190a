import type { Plugin } from 'vite'
import { pageTable } from '../src/pageTable.ts'

const name = 'virtual:pages'

/** Makes `virtual:pages`: what fetches the code of each route. A route without a file fails the build. */
export const pages = (): Plugin => ({
  name: 'pages',
  resolveId: (id) => (id === name ? `\0${name}` : null),
  load(id) {
    if (id !== `\0${name}`) return null
    // The home tab comes with the app.
    const entries = pageTable
      .slice(1)
      .map(({ path }) => `'${path}': () => import('/src${path}.vue')`)
    return `export default { ${entries.join(',\n')} }`
  },
})
