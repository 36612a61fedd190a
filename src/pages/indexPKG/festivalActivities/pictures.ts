import { processEnv } from '@/process.env'

export const activityPicture = (name: string) =>
  `${processEnv.IMG_URL}/indexPKG/festivalActivities/${name}.png`
