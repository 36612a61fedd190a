import { processEnv } from '@/process.env'

/** What each request tells a service: who asks, and through which channel. */
export const channelHeaders = (token: string) => ({
  Authorization: token,
  source: processEnv.SOURCE,
  scenarios: '3',
})
