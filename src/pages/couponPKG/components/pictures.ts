import { processEnv } from '@/process.env'

export const picture = (name: string) => `${processEnv.IMG_URL}/coupon/${name}.png`

/** The style of what is drawn on such a picture. */
export const ground = (name: string) => ({ backgroundImage: `url(${picture(name)})` })
