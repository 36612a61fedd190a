/*
 * Takes uploads of pictures and videos and serves them under img/, next to the pictures that
 * imageHost() supplies. An upload is checked, kept in memory under a random path and answered with
 * the image address for that path. Serving looks among the uploads first, and send() handles whole
 * files and byte ranges alike.
 */
import { randomUUID } from 'node:crypto'
import type { Context } from 'hono'
import { uploadFile } from '../../src/subjects/files/api'
import { imageHost, PLAYLIST } from '../images'
import { answer, Refusal, serve } from '../service'
import { image } from '../world/images'

interface File {
  type: string
  body: string | Uint8Array
}

/**
 * Matches a single range with either number left out. A list of ranges does not match, so it gets
 * the whole file.
 */
const RANGE = /^bytes=(\d*)-(\d*)$/

/** Sends a file, or the part of it that a player asks for. */
function send(context: Context, { type, body }: File) {
  // Text is encoded first, so that lengths and ranges count bytes and not characters.
  const bytes = new Uint8Array(typeof body === 'string' ? new TextEncoder().encode(body) : body)
  const headers = {
    'content-type': type,
    'cache-control': type === PLAYLIST ? 'no-store' : 'public, max-age=86400',
    'accept-ranges': 'bytes',
    'x-content-type-options': 'nosniff',
  }
  const [, first = '', last = ''] = context.req.header('range')?.match(RANGE) ?? []
  if (!first && !last) return context.body(bytes, 200, headers)

  // Without a first number the last one is a length from the end: for 2000 bytes, "bytes=-500"
  // starts at 1500.
  const start = first ? Number(first) : Math.max(bytes.length - Number(last), 0)
  // The end is inclusive and cut to the file: "bytes=100-5000" of 2000 bytes ends at 1999.
  const end = first && last ? Math.min(Number(last), bytes.length - 1) : bytes.length - 1
  // Happens when the start lies past the last byte, such as 2000 in a file of 2000 bytes.
  if (start > end) return context.body(null, 416, { 'content-range': `bytes */${bytes.length}` })
  return context.body(bytes.slice(start, end + 1), 206, {
    ...headers,
    'content-range': `bytes ${start}-${end}/${bytes.length}`,
  })
}

/**
 * A plain map for the whole process, not per-sample state. Uploads are lost when the process ends.
 */
const uploaded = new Map<string, File>()
const ACCEPTED = /^(image\/(png|jpeg|gif|webp|heic)|video\/[\w.-]+)$/
const MEGABYTE = 1024 * 1024

/** The image host: drawn pictures, and what visitors have uploaded. */
const images = serve('img/*', async (context) => {
  const { pathname, searchParams } = new URL(context.req.url)
  // Keeps the slash after /img, because the keys of uploads begin with one.
  const path = pathname.slice(pathname.indexOf('/img/') + '/img'.length)
  const file = uploaded.get(path) ?? (await imageHost(path, searchParams))
  return file ? send(context, file) : context.notFound()
})

const upload = answer(uploadFile, async (form) => {
  const file = form.get('file')
  if (!(file instanceof Blob)) throw new Refusal('00001', '没有收到文件')
  if (!ACCEPTED.test(file.type)) throw new Refusal('00001', '只能上传图片或视频')
  // In megabytes: 20 for images and 500 for videos, the only other type accepted above.
  const limit = file.type.startsWith('image/') ? 20 : 500
  if (file.size > limit * MEGABYTE) throw new Refusal('00001', `文件不能超过${limit}MB`)
  const path = `/uploaded/${randomUUID()}`
  uploaded.set(path, { type: file.type, body: new Uint8Array(await file.arrayBuffer()) })
  return image(path)
})

export default [upload, images]
