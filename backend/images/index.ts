import { readdirSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { extname, join } from 'node:path'
import { withCaption } from './caption'
import { icon, medal, tile as menuTile } from './icons'
import { livePlaylist } from './livePlaylist'
import { pictures } from './pictures'
import { toPixels } from './pixels'
import { poster } from './poster'
import { drawScene, type SceneKind, scenes } from './scenes'
import { TIMES, type Time } from './sketch'
import { tile } from './tiles'
import { weather } from './weather'

export type { SceneKind }

/** Films (the last one upright) and music, below "/media/". */
export const MEDIA = [
  'mountains.mp4',
  'coast.mp4',
  'village.mp4',
  'festival.mp4',
  'stream.mp3',
  'courtyard.mp3',
]

const MEDIA_FOLDER = join(process.cwd(), 'backend/images/media')
/** Named after their spots: upright loops with sound, and the segments of live streams. */
const SPOT_FILMS = ['short', 'live'].flatMap((folder) =>
  readdirSync(join(MEDIA_FOLDER, folder)).map((file) => `${folder}/${file}`),
)

export const PLAYLIST = 'application/vnd.apple.mpegurl'
const MEDIA_TYPES: Record<string, string> = {
  '.mp4': 'video/mp4',
  '.m2ts': 'video/mp2t',
  '.mp3': 'audio/mpeg',
}

interface Picture {
  type: string
  body: string | Uint8Array
}

const painted = new Map<string, Promise<Uint8Array>>()
function pixelsOf(drawing: string) {
  const pixels = painted.get(drawing) ?? toPixels(drawing)
  painted.set(drawing, pixels)
  return pixels
}

/** The file at a path below the image address, or null where there is none. */
export async function imageHost(path: string, query: URLSearchParams): Promise<Picture | null> {
  const [, liveAt] = path.match(/^\/media\/live\/(\d+)\.m3u8$/) ?? []
  if (liveAt) return { type: PLAYLIST, body: livePlaylist(liveAt) }
  const film = [...MEDIA, ...SPOT_FILMS].find((file) => path === `/media/${file}`)
  if (film)
    return {
      type: MEDIA_TYPES[extname(film)],
      body: await readFile(join(MEDIA_FOLDER, film)),
    }

  const drawing = drawingAt(path, query)
  if (drawing === null) return null
  // A browser builds each SVG on the thread that scrolls the page; pixels it unpacks aside.
  // Left to the browser is what moves, and what has words on it: it has the fonts.
  return path.endsWith('.svg') || /<(text|animate)/.test(drawing)
    ? { type: 'image/svg+xml', body: drawing }
    : { type: 'image/webp', body: await pixelsOf(drawing) }
}

/** The SVG that is drawn for a path, or null where nothing is. */
export function drawingAt(path: string, query = new URLSearchParams()): string | null {
  const [, kind, options = '', id = ''] =
    path.match(/^\/scene\/([a-z]+)\/(?:([a-z-]+)\/)?([^/]+)\.webp$/) ?? []
  if (kind && Object.hasOwn(scenes, kind)) {
    const chosen = options.split('-')
    const format = (['wide', 'tall'] as const).find((name) => chosen.includes(name))
    const time = TIMES.find((name) => chosen.includes(name))
    const subject = chosen.find((name) => name !== format && name !== time)
    const drawn = drawScene(kind as SceneKind, id, format, time, subject)
    return query.has('size') ? poster(drawn, query) : withCaption(drawn, kind as SceneKind, query)
  }
  const [, condition] = path.match(/^\/weather\/(\d{3})\.png$/) ?? []
  if (condition) return weather(Number(condition))

  const [, z, x, y] = path.match(/^\/tile\/(\d+)\/(\d+)\/(\d+)\.webp$/) ?? []
  if (z) return tile(Number(z), Number(x), Number(y))

  const [, set, name = ''] = path.match(/^\/(icon|menu|medal)\/([a-z0-9-]+)\.svg$/) ?? []
  if (set) {
    const color = colorOf(query.get('color')) ?? '#51cadf'
    return set === 'icon'
      ? icon(name, color)
      : (set === 'menu' ? menuTile : medal)(name, color, colorOf(query.get('to')) ?? color)
  }
  return Object.hasOwn(pictures, path) ? (pictures[path]?.() ?? null) : null
}

const colorOf = (text: string | null) =>
  text && /^#?[0-9a-f]{6}$/i.test(text) ? `#${text.replace('#', '')}` : null

export interface SceneOptions {
  wide?: boolean
  tall?: boolean
  time?: Time
  /** What the picture must show, as the scenes name their drawings: "coast", "drum", "noodles". */
  subject?: string
}

/** The path of a scene: one kind and id always give the same picture. */
export function scene(
  kind: SceneKind,
  id: string | number,
  { wide, tall, time, subject }: SceneOptions = {},
): string {
  const chosen = [wide && 'wide', tall && 'tall', time, subject].filter(Boolean)
  const folder = chosen.length ? `${chosen.join('-')}/` : ''
  return `/scene/${kind}/${folder}${encodeURIComponent(id)}.webp`
}
