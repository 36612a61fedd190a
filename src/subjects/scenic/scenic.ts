import type { ScenicCard, ScenicRecord } from '@/subjects/content/api'

const LEVELS: Record<string, string> = {
  '01': 'A',
  '02': '2A',
  '03': '3A',
  '04': '4A',
  '05': '5A',
  '00': '其他',
}

/** The grade of a spot as it is written: "05" is 5A. */
export const levelLabel = (code?: string) => LEVELS[code ?? ''] ?? ''

/** "1A" to "5A"; nothing for a spot without a grade. */
export function gradeOf(code = '') {
  const level = Number.parseInt(code, 10)
  return level >= 1 && level <= 5 ? `${level}A` : ''
}

/** A spot under the names that the cards read; the services have names of their own, and mix them. */
export function toScenicCard(spot: Partial<ScenicRecord & ScenicCard>): ScenicCard {
  const { scenicId, scenicName, coverPath, coverUrl } = spot
  return {
    ...spot,
    id: scenicId || spot.id || '',
    name: scenicName || spot.name || '',
    coverUrl: (scenicId ? coverPath || coverUrl : coverUrl || coverPath) ?? '',
    detailArea: (scenicId && spot.address) || spot.detailArea,
  }
}
