import { icon, tile } from './icons'
import { pictures } from './pictures'
import { drawScene, type SceneKind, scenes } from './scenes'
import type { Time } from './sketch'
import { weather } from './weather'

export type { SceneKind }

interface Picture {
  type: string
  body: string | Uint8Array
}

/** The picture at a path below the image address, or null where there is none. */
export function imageHost(path: string, query: URLSearchParams): Picture | null {
  const svg = (body: string | null): Picture | null =>
    body === null ? null : { type: 'image/svg+xml', body }

  const [, kind, format = '', id = ''] =
    path.match(/^\/scene\/(\w+)\/(?:(wide|tall)\/)?([^/]+)\.svg$/) ?? []
  if (kind && kind in scenes)
    return svg(
      drawScene(
        kind as SceneKind,
        id,
        format as 'wide' | 'tall' | '',
        (query.get('time') as Time) ?? undefined,
      ),
    )
  const [, condition] = path.match(/^\/weather\/(\d{3})\.png$/) ?? []
  if (condition) return svg(weather(Number(condition)))

  const [, set, name = ''] = path.match(/^\/(icon|menu)\/([a-z0-9-]+)\.svg$/) ?? []
  if (set) {
    const color = colorOf(query.get('color')) ?? '#51cadf'
    return svg(
      set === 'icon' ? icon(name, color) : tile(name, color, colorOf(query.get('to')) ?? color),
    )
  }
  return Object.hasOwn(pictures, path) ? svg(pictures[path]?.() ?? null) : null
}

const colorOf = (text: string | null) =>
  text && /^#?[0-9a-f]{6}$/i.test(text) ? `#${text.replace('#', '')}` : null

/** The path of a scene: one kind and id always give the same picture. */
export function scene(
  kind: SceneKind,
  id: string | number,
  options: { wide?: boolean; tall?: boolean; time?: Time } = {},
): string {
  const format = options.wide ? 'wide/' : options.tall ? 'tall/' : ''
  const time = options.time ? `?time=${options.time}` : ''
  return `/scene/${kind}/${format}${encodeURIComponent(id)}.svg${time}`
}
