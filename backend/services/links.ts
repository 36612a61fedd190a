import { pageLink } from '../../src/subjects/targets/api'
import editor from '../h5/editor.html?raw'
import welcome from '../h5/welcome.html?raw'
import { answer, serve } from '../service'
import { scenicNamed } from '../world/scenic'

export default [
  answer(pageLink, ({ path, query }, { context }) => {
    const page = path.replace(/^\/?/, '/') + (query && `?${query}`)
    return `${new URL(context.req.url).origin}/?link#${page}`
  }),
  // A web page outside the app, which it shows in its web view.
  serve('h5/welcome.html', (context) => context.html(welcome)),
  // An editor's page, which shows a preview of the app in its frame.
  serve('h5/editor.html', (context) =>
    context.html(editor.replace('PICTURE', scenicNamed('鲸歌崖').cover)),
  ),
]
