import { processEnv } from '@/process.env'

export const gamePicture = (name: string) => `${processEnv.IMG_URL}/indexPKG/${name}.png`

export const gameGround = (name: string) => ({ backgroundImage: `url(${gamePicture(name)})` })
