import { Hono } from 'hono'
import { application, channel } from './services/application'
import { collections } from './services/collections'
import { content, scenicOfApp } from './services/content'
import { images, panoramas, uploads } from './services/files'
import { hotelSearch } from './services/hotels'
import { mall } from './services/mall'
import { menu } from './services/menu'
import { notices, scenicNotices } from './services/notices'
import { search } from './services/search'
import { targets } from './services/targets'

// The gateway prefix of the production environment.
const PREFIX = '/tarn-manage/'

/** Each service with the subjects it answers. */
const services: Record<string, Hono[]> = {
  'velmo-app': [application, menu, targets, scenicOfApp, mall, notices, search, collections],
  kvt: [channel],
  'scenic-api': [content, scenicNotices, collections],
  'hotel-front-api': [hotelSearch],
  'upload-api': [uploads],
  img: [images],
  panorama: [panoramas],
}

export const app = new Hono()

for (const [name, subjects] of Object.entries(services))
  for (const subject of subjects) app.route(PREFIX + name, subject)

app.notFound((context) => {
  const message = `sample backend: nothing answers ${context.req.path}`
  console.error(message)
  return context.json({ errorCode: '99404', message, data: null }, 404)
})
app.onError((error, context) => {
  console.error(error)
  return context.json({ errorCode: '99500', message: String(error), data: null }, 500)
})
