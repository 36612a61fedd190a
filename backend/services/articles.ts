import { type Call, service } from '../service'
import { agreements } from '../world/agreements'
import { articles } from '../world/articles'

/** The details of one type of article; each service calls the text by another name. */
const detail =
  <Key extends string>(type: (typeof articles)[number]['type'], textKey: Key) =>
  ({ id }: { id: string }, { context }: Call) => {
    const article = articles.find((article) => article.type === type && article.id === id)
    if (!article) return null
    const { origin } = new URL(context.req.url)
    const { name, text } = article
    return { id, name, status: 1, [textKey]: text.replaceAll('{origin}', origin) }
  }

const articlesOfApp = service({
  '/article/queryForDetail': detail('article', 'richText'),
  '/foodSuggestion/queryForDetail': detail('food_suggestion', 'richText'),
  '/culturalFestival/queryForDetail': detail('cultural_festival', 'richText'),
  '/dress/queryForDetail': detail('dress', 'detail'),
})

const articlesOfScenic = service({
  '/rich-article/queryForDetail': detail('richarticle', 'detail'),
  '/ct-news-resource/queryForDetail': detail('ctnewsresource', 'detail'),
})

const agreementTexts = service({
  '/agreement-article/queryDetail': ({ tag }: { tag: string }) =>
    agreements.find((agreement) => agreement.tag === tag),
})

export default [
  ...articlesOfApp('velmo-app'),
  ...articlesOfScenic('scenic-api'),
  ...agreementTexts('sys-api'),
]
