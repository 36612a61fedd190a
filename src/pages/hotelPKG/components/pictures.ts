import { processEnv } from '@/process.env'

/** A small picture of the hotel pages on the image host, such as "home/top". */
export const hotelIcon = (name: string) => `${processEnv.IMG_URL}/hotelPKG/${name}.png`

export const detailIcon = (name: string) => hotelIcon(`hotelDetail/${name}`)
