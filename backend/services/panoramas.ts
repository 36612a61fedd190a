/*
 * Serves a small HTML page for one place, found by the id in the path. The picture is as high as
 * the window and the body scrolls sideways, so moving it needs no script.
 */
import { html } from 'hono/html'
import { serve } from '../service'
import { entryOf } from '../world'

/** A page that shows a place all round: the visitor pushes the picture aside. */
const panoramas = serve('h5/panorama/:id', (context) => {
  const found = entryOf(context.req.param('id'))
  if (!found) return context.notFound()
  // The html tag escapes the values put into it, so a quote or an angle bracket in a name stays
  // plain text.
  return context.html(html`<!doctype html>
    <html lang="zh-CN">
      <meta name="viewport" content="width=device-width" />
      <title>${found.name}</title>
      <style>
        body { margin: 0; height: 100vh; overflow: auto hidden; background: #0a3142 }
        img { height: 100vh; display: block }
        p { position: fixed; inset: auto 0 24px; margin: 0; text-align: center; color: #fff; font: 15px sans-serif; text-shadow: 0 1px 4px #0008 }
      </style>
      <img src="${found.cover}" alt="${found.name}" />
      <p>${found.name} · 左右拖动看全景</p>
    </html>`)
})

export default [panoramas]
