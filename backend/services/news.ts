/*
 * Serves the news lists and a single item with its story, film and attachment. The attachment is
 * not stored: fileOf writes it from the item, once to state its size and again when the file is
 * fetched.
 */
import { contentCalls, newsList } from '../../src/subjects/content/api'
import { PREFIX } from '../gateway'
import { answer, serve } from '../service'
import { entryOf, world } from '../world'
import { paragraphsOf, storyOf } from '../world/stories'
import { listOf, orders } from './lists'

const headlines = listOf(world.news, {
  usual: orders.newest,
  sorts: { channel: orders.best },
  // The date is compared as the beginning of the time; without one, the empty text lets all items
  // through.
  keep: ({ createTime }, { publishDate }) => createTime.startsWith(publishDate ?? ''),
})

/** The attachment of an item is its own text. */
function fileOf(id: unknown) {
  // An unknown id gives an empty file.
  const item = entryOf(id)
  return item ? [item.name, '', ...paragraphsOf(item)].join('\n') : ''
}

export default [
  answer(contentCalls.news.page, headlines.page),
  answer(contentCalls.news.areas, headlines.areas),
  answer(newsList, headlines.all),
  answer(contentCalls.news.detail, (query, call) => {
    const item = headlines.detail(query, call)
    if (!item) return null
    const { req } = call.context
    // The caller's origin goes before the request's own URL, so that the link opens on the host
    // that shows the page.
    const url = new URL(`${PREFIX}h5/news/${item.id}`, req.header('origin') ?? req.url).href
    // Those with one wide picture have a film of their city.
    const film = world.video.find((one) => item.template === 3 && one.areaCode === item.areaCode)
    // The size counts bytes, not characters, as a Chinese character takes three in UTF-8.
    return {
      ...item,
      digest: item.intro,
      content: storyOf({ ...item, pictures: ['', ...item.imgUrl] }),
      video: film?.url,
      videoImg: film?.cover,
      attachments: [{ name: `${item.name}.txt`, url, size: Buffer.byteLength(fileOf(item.id)) }],
    }
  }),
  serve('h5/news/:id', (context) => context.text(fileOf(context.req.param('id')))),
]
