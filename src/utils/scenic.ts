import type { ScenicCard, ScenicRecord } from '@/types/content'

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

/** A spot under the names that the cards read; the scenic service has names of its own. */
export const toScenicCard = (spot: ScenicRecord | ScenicCard): ScenicCard =>
  'scenicId' in spot
    ? {
        ...spot,
        id: spot.scenicId,
        name: spot.scenicName,
        coverUrl: spot.coverPath,
        detailArea: spot.address,
      }
    : spot
