import { getCookie } from 'hono/cookie'
import { door } from '../service'
import { forget, moveClock, rejectNext } from '../state/sample'

/** What a journey does to its own sample. */
export default [
  door('/clock', ({ milliseconds }: { milliseconds: number }) => moveClock(milliseconds)),
  door('/rejectNext', rejectNext),
  door('/forget', (_, { context }) => forget(getCookie(context, 'sample') ?? '')),
]
