import { Hono } from 'hono'
import { getCookie } from 'hono/cookie'
import { PREFIX } from './gateway'
import type { Answer } from './service'
import { isMoved, within } from './state/sample'

/** A module of the services lists its answers as its default export. */
const modules = import.meta.glob<{ default?: Answer[] }>(['./services/**/*.ts', '!**/*.test.ts'], {
  eager: true,
})

export function createApp(answers: Answer[]) {
  const app = new Hono()
  app.use((context, next) =>
    within(getCookie(context, 'sample') ?? '', async () => {
      await next()
      // A journey moves the clocks of the sample and of its phones one after the other. Until both
      // are there, the sample's time would mislead the phones.
      if (isMoved()) context.header('Date', '')
    }),
  )

  const answered = new Set<string>()
  // "/notice/list" comes before "/notice/:id".
  const blanks = ({ path }: Answer) => path.split(/[:*]/).length
  for (const { method, path, respond } of [...answers].sort((a, b) => blanks(a) - blanks(b))) {
    const call = `${method} ${path.replace(/:\w+/g, ':')}`
    if (answered.has(call)) throw new Error(`sample backend: ${path} is answered twice`)
    answered.add(call)
    app.on(method, PREFIX + path, respond)
  }

  app.notFound((context) => {
    const message = `sample backend: nothing answers ${context.req.method} ${context.req.path}`
    console.error(message)
    return context.json({ errorCode: '99404', message, data: null }, 404)
  })
  app.onError((error, context) => {
    console.error(error)
    const message = `sample backend: ${context.req.path}: ${error}`
    return context.json({ errorCode: '99500', message, data: null }, 500)
  })
  return app
}

export const app = createApp(Object.values(modules).flatMap((module) => module.default ?? []))
