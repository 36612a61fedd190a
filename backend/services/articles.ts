/*
 * Answers detail requests for several kinds of article and for agreements. The article kinds share
 * one lookup, articleOf, which takes the kind and a function that puts the text under the field
 * name that the service expects. Agreements are found by their tag and returned as they stand.
 */
import {
  agreementDetail,
  articleDetail,
  dressDetail,
  festivalDetail,
  foodSuggestionDetail,
  newsResourceDetail,
  richArticleDetail,
} from '../../src/subjects/articles/api'
import { answer, type Call } from '../service'
import { agreements } from '../world/agreements'
import { articles } from '../world/articles'

/** Each service calls the text by another name. */
const richText = (text: string) => ({ richText: text })
const detail = (text: string) => ({ detail: text })

const articleOf =
  <Text>(type: (typeof articles)[number]['type'], named: (text: string) => Text) =>
  ({ id }: { id: string }, { context }: Call) => {
    // Type and id must both match, so an id asked for through the service of another kind gives
    // null.
    const article = articles.find((article) => article.type === type && article.id === id)
    if (!article) return null
    // Replaced on each request, so the stored text keeps its {origin} marks and the next request
    // can fill in another host.
    const text = article.text.replaceAll('{origin}', new URL(context.req.url).origin)
    return { id, name: article.name, status: 1, ...named(text) }
  }

export default [
  answer(articleDetail, articleOf('article', richText)),
  answer(foodSuggestionDetail, articleOf('food_suggestion', richText)),
  answer(festivalDetail, articleOf('cultural_festival', richText)),
  answer(dressDetail, articleOf('dress', detail)),
  answer(richArticleDetail, articleOf('richarticle', detail)),
  answer(newsResourceDetail, articleOf('ctnewsresource', detail)),
  answer(agreementDetail, ({ tag }) => agreements.find((agreement) => agreement.tag === tag)),
]
