import { processEnv } from '@/process.env'

/** A small picture of the hotel pages on the image host, such as "home/top". */
export const hotelIcon = (name: string) => `${processEnv.IMG_URL}/hotelPKG/${name}.png`

export const detailIcon = (name: string) => hotelIcon(`hotelDetail/${name}`)

/** A facility names its icon, with or without the file's ending; one without has the general one. */
export const facilityIcon = (icon?: string) =>
  icon && /\.(png|svg)/.test(icon)
    ? `${processEnv.IMG_URL}/hotelPKG/hotelDetail/${icon}`
    : detailIcon(icon || 'other')
