import { processEnv } from '@/process.env'

/** The address of one of the community's icons on the image host. */
export const ugcIcon = (name: string) => `${processEnv.IMG_URL}/ugcPKG/video/${name}.png`
