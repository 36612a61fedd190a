import { Hono } from 'hono'
import { application, channel } from './services/application'
import { agreementTexts, articlesOfApp, articlesOfScenic } from './services/articles'
import { auth, captchaDoor } from './services/auth'
import { carts } from './services/carts'
import { collections } from './services/collections'
import { content, scenicOfApp } from './services/content'
import { creator } from './services/creator'
import { images, uploads } from './services/files'
import { home } from './services/home'
import { hotelSearch } from './services/hotels'
import { layoutPages } from './services/layouts'
import { links, webPages } from './services/links'
import { mall } from './services/mall'
import { member, vip } from './services/member'
import { menu } from './services/menu'
import { notices, scenicNotices } from './services/notices'
import { panoramas } from './services/panoramas'
import { search } from './services/search'
import { targets } from './services/targets'
import { version } from './services/version'

// The gateway prefix of the production environment.
const PREFIX = '/tarn-manage/'

/** The subjects, each with the service that answers it. */
const subjects: [service: string, calls: Hono][] = [
  ['velmo-app', application],
  ['velmo-app', articlesOfApp],
  ['velmo-app', auth],
  ['velmo-app', collections],
  ['velmo-app', home],
  ['velmo-app', layoutPages],
  ['velmo-app', links],
  ['velmo-app', mall],
  ['velmo-app', menu],
  ['velmo-app', notices],
  ['velmo-app', scenicOfApp],
  ['velmo-app', search],
  ['velmo-app', targets],
  ['velmo-app', version],
  ['scenic-api', articlesOfScenic],
  ['scenic-api', collections],
  ['scenic-api', content],
  ['scenic-api', creator],
  ['scenic-api', scenicNotices],
  ['hotel-front-api', hotelSearch],
  ['sys-api', agreementTexts],
  ['upload-api', uploads],
  ['kvt', carts],
  ['kvt', channel],
  ['kvt', vip],
  ['member-center', member],
  ['h5', panoramas],
  ['h5', webPages],
  ['img', images],
  // What a test needs to know or staff would do.
  ['sample', captchaDoor],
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
