/*
 * Describes the poster of an item as a size and a draw function that works with the tools handed
 * to it. Nothing is drawn until draw is called; the layout is in fixed units on a width of 300.
 */
import type { Poster } from '@/platform/poster'
import { processEnv } from '@/process.env'
import { thumbnail } from '@/utils/filters'

export interface PosterDetail {
  name?: string
  coverPath?: string
  tags?: readonly string[]
  /** Shown where there are no tags. */
  shareTime?: string
  address?: string
  /** Shown where there is no address. */
  subText?: string
}

const LEFT = 16
const RADIUS = 8
const width = 268

/** The poster of an item. The short one has room for one line of title and one below it. */
export function itemPoster(detail: PosterDetail, qrcodePath: string, isShort: boolean): Poster {
  const { name = '', coverPath, tags, shareTime = '', address, subText = '' } = detail
  // Height, position of the dividing line and lines of title. Everything in the footer is placed
  // relative to the divider.
  const [height, divider, lines] = isShort ? [370, 267, 1] : [420, 317, 2]
  return {
    width: 300,
    height,
    async draw({ fill, picture, text, code }) {
      fill([0, 0, 300, height], '#ffffff', RADIUS)
      await picture(coverPath || thumbnail(''), [0, 0, 300, 200], [RADIUS, RADIUS, 0, 0])
      text(name, LEFT, 230, { size: 17, width, lines, lineHeight: 20 })

      const facts = tags?.length ? tags.join(' | ') : shareTime
      // The short poster leaves out the place even if there is an address.
      const place = isShort ? '' : address ? `地址：${address}` : subText
      // 277 lies below a title of two lines, 257 below one of a single line. With a place to
      // follow, the facts get one line only.
      text(facts, LEFT, isShort ? 257 : 277, {
        size: 14,
        width,
        lines: place ? 1 : lines,
        lineHeight: 16,
      })
      // Moves up to 277 and may take two lines when there are no facts above it.
      text(place, LEFT, facts ? 297 : 277, {
        size: 14,
        color: '#666666',
        width,
        lines: facts ? 1 : 2,
        lineHeight: 20,
      })

      fill([LEFT, divider, 172, 0.5], 'rgba(153,153,153,0.12)')
      code(qrcodePath, [204, divider + 10, 80, 80])
      text(processEnv.MINIAPP_NAME, LEFT, divider + 30, { size: 15, color: '#51CADF' })
      text('扫码或长按识别查看更多内容', LEFT, divider + 60, { size: 12, color: '#666666' })
    },
  }
}
