import { processEnv } from '@/process.env'
import { weekdayOf } from '@/utils/time'
import { today } from '@/utils/today'

export const fmtIcon = (code?: string) => code && `${processEnv.IMG_URL}/weather/${code}.png`

const LIFE_ICONS: Partial<Record<string, string>> = {
  空气质量: 'icon-kqzl',
  风向风力: 'icon-flfx',
  相对湿度: 'icon-xdsd',
  运动指数: 'icon-yd',
  洗车指数: 'icon-xc',
  穿衣指数: 'icon-cy',
  紫外线指数: 'icon-zwx',
  舒适度指数: 'icon-ssd',
}

export const lifeIcon = (name: string) =>
  LIFE_ICONS[name] && `${processEnv.IMG_URL}/indexPKG/weather/${LIFE_ICONS[name]}.png`

export function dayName(day = '') {
  if (day === today.value) return '今天'
  const letter = '日一二三四五六'[weekdayOf(day)]
  return letter ? `周${letter}` : '—'
}
