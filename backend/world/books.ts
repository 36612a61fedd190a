/*
 * Puts together the bookshelves, whose pages are the stories of entries that exist elsewhere in
 * the world. Each chapter becomes one page, a list that starts with the entry's name and goes on
 * with its paragraphs.
 */
import { world } from '.'
import { type Entry, viewOf } from './entry'
import { poster } from './layouts/widgets'
import { paragraphsOf } from './stories'

/**
 * The file name has a second use: it is passed to viewOf as the id of the cover's view. Renaming a
 * file can therefore change its cover.
 */
const book = (file: string, name: string, view: string, chapters: Entry[]) => ({
  file,
  name,
  imgUrl: poster(viewOf({ view }, file, { tall: true }), 105, 140, { title: name }),
  /** Each a heading and its paragraphs. */
  pages: chapters.map((one) => [one.name, ...paragraphsOf(one)]),
})

/**
 * Read while the module loads, so the world must be complete before this line runs.
 */
const { scenic, culture, delicious, heritage } = world

/**
 * Chapters are chosen by position, with the end left out: the scenic books take 0 to 7, 8 to 15,
 * 16 to 23 and 24 to 27 and so share no spot. Reordering the world's lists moves chapters between
 * books. The last book has no pages.
 */
export const shelves = [
  {
    name: '山海指南',
    books: [
      book('coast.pdf', '沿着海岸走', 'scenic/coast dawn', scenic.slice(0, 8)),
      book('hills.pdf', '山中一日', 'scenic/mountains day', scenic.slice(8, 16)),
      book('table.pdf', '十二城食单', 'food', delicious.slice(0, 12)),
    ],
  },
  {
    name: '人文读本',
    books: [
      book('lamps.pdf', '灯火与号子', 'scenic/watertown night', culture.slice(0, 6)),
      book('hands.pdf', '手艺的温度', 'culture/vase', culture.slice(6, 14)),
      book('register.pdf', '非遗名录', 'culture/papercut', heritage),
    ],
  },
  {
    name: '四季画册',
    books: [
      book('winter.pdf', '雪落林场', 'scenic/snow dusk', scenic.slice(24, 28)),
      book('lake.pdf', '湖上春秋', 'scenic/lake dawn', scenic.slice(16, 24)),
      book('villages.epub', '村庄来信', 'village/hamlet day', []),
    ],
  },
]
