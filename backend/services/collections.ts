import { type Call, paged, Refusal, service } from '../service'
import { countOf, countVisit, hasMarked, markedBy, setMark } from '../state/collections'
import { entryOf } from '../world'

interface Toggle {
  /** What kind of thing it is, as this service counts kinds. */
  type: number | string
  sourceId: string | number
  status: number | string
}

const SCENIC = 4
const GUIDE = 2

const toggle =
  (mark: 'like' | 'collect') =>
  ({ type, sourceId, status }: Toggle, call: Call) => {
    const user = call.login()
    if (!sourceId) throw new Refusal('00001', '内容不存在')
    setMark(user, mark, { type: Number(type), sourceId: String(sourceId) }, Number(status) === 1)
  }

const count =
  (mark: 'watch' | 'share') =>
  ({ sourceId }: Toggle) =>
    countVisit(mark, String(sourceId))

const collectedOf = (call: Call, type: number) =>
  markedBy(call.login(), 'collect').filter((one) => one.type === type)

/** Likes, favourites and visits of everything that can be liked. */
const collections = service({
  '/collection/like': toggle('like'),
  '/collection/collect': toggle('collect'),
  '/collection/watch': count('watch'),
  '/collection/share': count('share'),
  '/collection/getUserLike': ({ sourceId }: Toggle, call: Call) => ({
    liked: hasMarked(call.login(), 'like', String(sourceId)) ? 1 : 0,
    thumbsUpNum: (entryOf(sourceId)?.thumbsUpNum ?? 0) + countOf('like', String(sourceId)),
  }),
  '/collection/getCollectionTotal': ({ sourceId }: Partial<Toggle>, call: Call) =>
    sourceId
      ? { commentTotal: hasMarked(call.login(), 'collect', String(sourceId)) ? 1 : 0 }
      : {
          scenicTotal: collectedOf(call, SCENIC).length,
          strategyTotal: collectedOf(call, GUIDE).length,
        },
  '/collection/getCollectionPage': (
    query: { type: number; pageNo: number; pageSize: number },
    call: Call,
  ) => {
    const entries = collectedOf(call, Number(query.type)).flatMap(
      ({ sourceId }) => entryOf(sourceId) ?? [],
    )
    const { records, total } = paged(entries, query)
    return {
      records: records.map(({ id, name, cover, intro }) => ({
        id,
        title: name,
        indexImg: cover,
        profile: intro,
      })),
      total,
    }
  },
})

export default [...collections('velmo-app'), ...collections('scenic-api')]
