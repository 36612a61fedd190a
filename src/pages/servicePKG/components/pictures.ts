import { processEnv } from '@/process.env'

export const serviceIcon = (name: string) => `${processEnv.IMG_URL}/service/icon/${name}.png`
