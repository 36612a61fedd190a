/*
 * Serves the shelves, the books as PDF and the page that reads them. The URL listed for a book
 * leads to the h5/books route, which builds the PDF from the book's pages on each request. That
 * URL starts from the Origin header, or from the request's own URL if there is none.
 */
import { bookGroups, shelfSetting } from '../../src/subjects/books/api'
import { PREFIX } from '../gateway'
import reader from '../h5/reader.html?raw'
import { pdfOf } from '../pdf'
import { answer, paged, serve } from '../service'
import { shelves } from '../world/books'
import { retold } from './lists'

export default [
  answer(shelfSetting, () => ({ value: '山海书房' })),
  answer(bookGroups, (page, { context: { req } }) =>
    retold(paged(shelves, page), (shelf) => ({
      name: shelf.name,
      resources: shelf.books.map(({ name, imgUrl, file }) => ({
        name,
        imgUrl,
        url: new URL(`${PREFIX}h5/books/${file}`, req.header('origin') ?? req.url).href,
      })),
    })),
  ),
  serve('h5/books/:file', (context) => {
    // The file name is looked up across all shelves, and the first match wins.
    const book = shelves
      .flatMap(({ books }) => books)
      .find(({ file }) => file === context.req.param('file'))
    return book
      ? context.body(pdfOf(book.pages), 200, { 'content-type': 'application/pdf' })
      : context.notFound()
  }),
  serve('img/indexPKG/e-book/pdfReader/index.html', (context) => context.html(reader)),
]
