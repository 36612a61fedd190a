import { pageLink } from '../../src/subjects/targets/api'
import welcome from '../h5/welcome.html?raw'
import { answer, serve } from '../service'

export default [
  answer(pageLink, ({ path, query }, { context }) => {
    const page = path.replace(/^\/?/, '/') + (query && `?${query}`)
    return `${new URL(context.req.url).origin}/?link#${page}`
  }),
  // A web page outside the app, which it shows in its web view.
  serve('h5/welcome.html', (context) => context.html(welcome)),
]
