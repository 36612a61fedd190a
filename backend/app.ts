import { Hono } from 'hono'
import { application, channel } from './services/application'
import { links, webPages } from './services/links'
import { menu } from './services/menu'
import { streamMedia, targets } from './services/targets'
import { version } from './services/version'

// The gateway prefix of the production environment.
const PREFIX = '/tarn-manage/'

/** The subjects, each with the service that answers it. */
const subjects: [service: string, calls: Hono][] = [
  ['velmo-app', application],
  ['velmo-app', links],
  ['velmo-app', menu],
  ['velmo-app', targets],
  ['velmo-app', version],
  ['scenic-api', streamMedia],
  ['kvt', channel],
  ['h5', webPages],
]

export const app = new Hono()

for (const [service, calls] of subjects) app.route(PREFIX + service, calls)

app.notFound((context) => {
  const message = `sample backend: nothing answers ${context.req.path}`
  console.error(message)
  return context.json({ errorCode: '99404', message, data: null }, 404)
})
app.onError((error, context) => {
  console.error(error)
  return context.json({ errorCode: '99500', message: String(error), data: null }, 500)
})
