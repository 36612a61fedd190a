import { platform } from './system'

/** Pixels of a picture that is handed on: a page of small print can still be read. */
const MOST = 5_000_000

/** Whether it begins as a GIF, or as a WebP or PNG with frames. */
const moves = async (file: Blob) =>
  /^GIF|^RIFF.*ANIM|^.PNG.*acTL/s.test(await file.slice(0, 65_536).text())

async function load(file: Blob) {
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  await picture.decode().finally(() => URL.revokeObjectURL(picture.src))
  return picture
}

/** An iPhone before iOS 15 reads a picture only as an image of the document. */
export const openPicture = (file: Blob) =>
  platform === 'ios' ? load(file) : createImageBitmap(file)

/**
 * A picked picture as the phone's own picker would hand it on: upright, compressed, and without what
 * the camera has noted in it, such as the place. Rejects where it cannot be read.
 */
export async function compress(file: File): Promise<File> {
  if (await moves(file)) return file
  const picture = await openPicture(file)
  const { width, height } = picture
  const scale = Math.min(1, Math.sqrt(MOST / (width * height)))
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, width * scale)
  canvas.height = Math.max(1, height * scale)
  const context = canvas.getContext('2d')
  if (!context) throw new Error('no canvas')
  // A JPEG is black where a picture is transparent.
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  const pixels = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', 0.85))
  if (!pixels) throw new Error('picture not compressed')
  return new File([pixels], file.name.replace(/\.\w+$|$/, '.jpg'), { type: pixels.type })
}
