/*
 * Creates and updates guides and short videos from the forms of creators. Both kinds share one
 * pair of handlers: postOf checks the form and builds the post, the handler stores it, and submit
 * hands it in for audit. Each new version is submitted again, so an edit goes through the audit
 * just as a new post does.
 */
import { isActive } from '../../src/subjects/creator/api'
import { type PostForm, publishGuide, publishVideo } from '../../src/subjects/publishing/api'
import type { Endpoint } from '../../src/utils/endpoint'
import { answer, type Call, Refusal } from '../service'
import { handIn } from '../state/audit'
import { postMessage, sendMessage } from '../state/messages'
import { type Guide, guides, type Post, shortVideos } from '../state/posts'
import { newId, stamp } from '../state/sample'
import { cities } from '../world/cities'
import { entry } from '../world/entry'
import { metresBetween } from './lists'
import { places } from './nearby'
import { ownPost } from './posts'

type PostKind = 'strategy' | 'ugcvideo'

/** A post as its form tells it. It belongs to the city nearest to its place, or to the capital. */
function postOf(kind: PostKind, form: PostForm, call: Call) {
  const { id, creator, nick, avatar } = call.login()
  // This check and the next throw before anything is stored, so a refused form leaves the lists
  // and the old post as they were.
  if (!isActive(creator)) throw new Refusal('20007', 'Mirevo号用户才能发布作品')
  const { name, detailProfile, indexImg, topicLabel, locationName } = form
  if (!name || !indexImg) throw new Refusal('00001', '标题和封面不能为空')
  // Without a place name the form's coordinates are ignored and those of the first city are used.
  const { latitude, longitude } = locationName ? form : cities[0]
  const point = { latitude: Number(latitude), longitude: Number(longitude) }
  // Sorts a copy, because sort works in place and cities[0] has to remain the fallback above.
  const [city] = [...cities].sort((a, b) => metresBetween(point, a) - metresBetween(point, b))
  // Only an exact name match gives a county and an address. Other names leave both empty.
  const place = places.find((known) => known.name === locationName)
  // The entry supplies the basic fields, and the form's values come after it so that they win.
  return {
    ...entry(kind, { name, city, rank: 0 })[0],
    ...point,
    locationName,
    areaName: locationName ? city.name : '',
    countyName: place?.countyName ?? '',
    address: place?.address ?? '',
    detailProfile,
    indexImg,
    cover: indexImg,
    topicLabel,
    publisherId: id,
    createUser: id,
    publishName: creator?.nickname ?? nick,
    publishImg: creator?.headImg ?? avatar,
    status: 1,
    updateTime: stamp(),
  }
}

const submit = (post: Post) =>
  handIn(post, `${post.name}\n${post.detailProfile}`, () => sendMessage(postMessage(post)))

/** Creating and changing one kind of post; `own` reads the fields that only this kind has. */
const publishing = <Form extends PostForm, Own>(
  kind: PostKind,
  calls: Record<'create' | 'update', Endpoint<Form, unknown>>,
  rows: () => (Post & NoInfer<Own>)[],
  own: (form: Form) => Own,
) => [
  answer(calls.create, (form, call) => {
    const fresh = { id: newId(), createTime: stamp(), thumbsUpNum: 0, collectionNum: 0 }
    // The fresh fields follow postOf so that the new id and the zero counts replace those of the
    // entry.
    const post = { ...postOf(kind, form, call), ...fresh, ...own(form) }
    rows().unshift(post)
    submit(post)
  }),
  answer(calls.update, (form, call) => {
    const post = ownPost(rows(), form.id, call)
    const { id, createTime, thumbsUpNum, collectionNum, labels } = post
    // postOf builds a whole new entry, so the identity, creation time, counts and labels are taken
    // from the old post and written last. Without them an edit would change the id and lose the
    // likes.
    const kept = { id, createTime, thumbsUpNum, collectionNum, labels }
    // Object.assign changes the stored post itself and returns it, so the list needs no replacing.
    submit(Object.assign(post, postOf(kind, form, call), { ...kept, ...own(form) }))
  }),
]

export default [
  ...publishing(
    'strategy',
    publishGuide,
    guides,
    ({ img, imgTab, sections }): Partial<Guide> => ({ img, imgTab, sections }),
  ),
  ...publishing('ugcvideo', publishVideo, shortVideos, ({ videoUrl }) => ({
    url: videoUrl,
    duration: 0,
  })),
]
