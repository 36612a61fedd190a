import welcome from '../h5/welcome.html?raw'
import { type Call, serve, service } from '../service'

/** Links that open a page of the app from a browser. */
const links = service({
  '/scheme/getUrlLink': ({ path, query }: { path: string; query: string }, { context }: Call) => {
    const page = path.replace(/^\/?/, '/') + (query && `?${query}`)
    return `${new URL(context.req.url).origin}/?link#${page}`
  },
})

/** Web pages outside the app, which it shows in its web view. */
const webPages = serve('h5/welcome.html', (context) => context.html(welcome))

export default [...links('velmo-app'), webPages]
