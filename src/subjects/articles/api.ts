import { reading, type Service } from '../../utils/endpoint'

/** An article; each service has its own name for the rich text. */
export type Article<TextKey extends string> = Record<TextKey, string> & {
  name: string
  /** 0: deleted. */
  status?: number | string
}

const article = <TextKey extends string>(service: Service, folder: string) =>
  reading<{ id: string }, Article<TextKey>>(service, `${folder}/queryForDetail`)

export const articleDetail = article<'richText'>('BASE_URL', '/article')
export const foodSuggestionDetail = article<'richText'>('BASE_URL', '/foodSuggestion')
export const festivalDetail = article<'richText'>('BASE_URL', '/culturalFestival')
export const dressDetail = article<'detail'>('BASE_URL', '/dress')
export const richArticleDetail = article<'detail'>('SCENIC_API', '/rich-article')
export const newsResourceDetail = article<'detail'>('SCENIC_API', '/ct-news-resource')

export const agreementDetail = reading<{ tag: string }, Article<'details'>>(
  'SYS_API',
  '/agreement-article/queryDetail',
)
