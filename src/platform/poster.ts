import encodeQR from 'qr'
import { windowWidth } from './system'

/** Left, top, width and height in design points. */
type Box = [x: number, y: number, width: number, height: number]

/** One for all corners, or four from the top left on. */
type Radius = number | number[]

interface TextStyle {
  size: number
  color?: string
  /** Longer texts are broken into `lines`, the last of which is cut. */
  width?: number
  lines?: number
  lineHeight?: number
}

/** A line ends with the first character that fills it. */
export function breakLines(text: string, isFull: (line: string) => boolean, most: number) {
  const lines = ['']
  for (const character of text) {
    if (isFull(lines[lines.length - 1])) lines.push('')
    lines[lines.length - 1] += character
  }
  return lines.length > most ? [...lines.slice(0, most - 1), `${lines[most - 1]}...`] : lines
}

/** A picture that has not come by then never will, and the visitor waits. */
const PATIENCE = 20_000

async function loadPicture(address: string) {
  const picture = new Image()
  // A canvas with a picture of another host on it cannot be exported without this.
  picture.crossOrigin = 'anonymous'
  picture.src = address
  /** Some hosts give leave for that only when asked, and the phone keeps what it has shown without. */
  async function renew() {
    const reply = await fetch(address, { cache: 'reload' })
    picture.src = URL.createObjectURL(await reply.blob())
    await picture.decode().finally(() => URL.revokeObjectURL(picture.src))
  }
  await Promise.race([
    picture.decode().catch(renew),
    new Promise((_, giveUp) => setTimeout(giveUp, PATIENCE, new Error('picture too slow'))),
  ])
  return picture
}

function penOn(context: CanvasRenderingContext2D) {
  function outline(box: Box, radius: Radius) {
    context.beginPath()
    if (context.roundRect) context.roundRect(...box, radius)
    else context.rect(...box)
  }

  function fill(box: Box, color: string, radius: Radius = 0) {
    outline(box, radius)
    context.fillStyle = color
    context.fill()
  }

  /** Covers the box; what overflows is cut. */
  async function picture(address: string, box: Box, radius: Radius = 0) {
    const image = await loadPicture(address)
    const [x, y, width, height] = box
    const scale = Math.max(width / image.width, height / image.height)
    const [wide, high] = [image.width * scale, image.height * scale]
    context.save()
    outline(box, radius)
    context.clip()
    context.drawImage(image, x + (width - wide) / 2, y + (height - high) / 2, wide, high)
    context.restore()
  }

  /** Writes from a point of the baseline; answers the width of the first line. */
  function text(words: string, x: number, y: number, style: TextStyle) {
    const { size, color = '#333333', width, lines = 1, lineHeight = size } = style
    context.font = `${size}px ${getComputedStyle(document.body).fontFamily}`
    context.fillStyle = color
    const measure = (line: string) => context.measureText(line).width
    const broken = width ? breakLines(words, (line) => measure(line) >= width, lines) : [words]
    for (const [index, line] of broken.entries())
      context.fillText(line, x, y + index * lineHeight, width)
    return measure(broken[0])
  }

  function code(content: string, box: Box) {
    const [x, y, side] = box
    const rows = encodeQR(content, 'raw', { border: 2 })
    const step = side / rows.length
    fill(box, '#ffffff')
    // One path, so that no seams show between the modules.
    context.beginPath()
    for (const [top, row] of rows.entries())
      for (const [left, isDark] of row.entries())
        if (isDark) context.rect(x + left * step, y + top * step, step, step)
    context.fillStyle = '#000000'
    context.fill()
  }

  return { fill, picture, text, code }
}

type Pen = ReturnType<typeof penOn>

export interface Poster {
  /** Design points. */
  width: number
  height: number
  draw(pen: Pen): Promise<void>
}

const EXPORTS = 6

/** Draws a poster at twice the size at which the phone shows it. */
export async function drawPoster({ width, height, draw }: Poster): Promise<Blob> {
  const scale = ((2 * windowWidth()) / 375) * (devicePixelRatio || 1)
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * scale)
  canvas.height = Math.round(height * scale)
  const context = canvas.getContext('2d')
  if (!context) throw new Error('no canvas')
  context.scale(scale, scale)
  await draw(penOn(context))
  // A phone that is short of memory hands back nothing for a while.
  for (let tries = 0; tries < EXPORTS; tries++) {
    if (tries) await new Promise((done) => setTimeout(done, 400))
    const file = await new Promise<Blob | null>((done) => canvas.toBlob(done))
    if (file) return file
  }
  throw new Error('poster not exported')
}
