import { processEnv } from '@/process.env'
import { isSame } from '@/utils/ids'
import type { DrawPrizeRecord } from './api'

// Angles are degrees, clockwise from straight up.

/** The whole turns of a spin. */
export const LAPS = 5 * 360

export const wheelPicture = (file: string) => `${processEnv.IMG_URL}/my/activity/${file}`

/** The prizes and, after them, the slot of a miss. */
export const slotsOf = (prizes?: DrawPrizeRecord[] | null): DrawPrizeRecord[] =>
  prizes?.length
    ? [
        ...prizes,
        { luckyDrawPrizeId: null, name: '谢谢参与', img: wheelPicture('icon-noprize.png') },
      ]
    : []

export const middleOf = (slot: number, count: number) => ((slot + 0.5) * 360) / count

/** How far the disc turns for a prize; to the last slot for none, and for one that it lacks. */
export function turnTo(slots: DrawPrizeRecord[], { luckyDrawPrizeId: id }: DrawPrizeRecord = {}) {
  const slot = slots.findIndex((one) => isSame(one.luckyDrawPrizeId, id))
  return LAPS + 360 - middleOf(slot, slots.length)
}

export function sectorsOf(count: number) {
  const angle = 360 / count
  const sectors = Array.from(
    { length: count },
    (_, slot) => `${slot % 2 ? '#FDDFA3' : '#FDF4E2'} ${slot * angle}deg ${(slot + 1) * angle}deg`,
  )
  return `conic-gradient(${sectors.join(', ')})`
}
