import type { LevelPrice, LevelPriceChoice } from './api'

/** The top of the price scale in yuan; one step beyond it stands for all that is dearer. */
export const MAX_VIEW = 700
export const PRESET_WIDTH = 100

export const starOption = [
  { id: '2', label: '经济型' },
  { id: '3', label: '舒适/三钻' },
  { id: '4', label: '高档/四钻' },
  { id: '5', label: '豪华/五钻' },
]

export const presets = Array.from({ length: MAX_VIEW / PRESET_WIDTH + 1 }, (_, index) => {
  const range: LevelPriceChoice['range'] = [index * PRESET_WIDTH, (index + 1) * PRESET_WIDTH]
  const [low, high] = range
  const text = low === 0 ? `${high}以下` : low === MAX_VIEW ? `${low}以上` : `${low}-${high}`
  return { range, label: `￥${text}` }
})

export const noChoice = (): LevelPriceChoice => ({ range: [0, MAX_VIEW], priceRadio: '', star: [] })

/** A choice with what requests send of it, and what pages say of it. */
export function levelPriceOf({ range, priceRadio, star }: LevelPriceChoice): LevelPrice {
  const [low, high] = range
  const isWhole = low === 0 && high === MAX_VIEW
  const isOpenEnded = low >= MAX_VIEW
  return {
    range: [low, high],
    priceRadio,
    star: [...star],
    starDescribe: starOption.filter(({ id }) => star.includes(id)).map(({ label }) => label),
    priceDescribe: isOpenEnded ? `${MAX_VIEW}以上` : isWhole ? '' : `${low}~${high} `,
    min: Math.min(low, MAX_VIEW) * 100,
    max: isWhole || isOpenEnded ? null : high * 100,
  }
}
