/*
 * Keeps check-ins and answers for the map, the recommendations, the details and the writer's own
 * list. One shared list holds each record beside its owner. Reads go through `published`, which
 * passes approved records only, or through `own`, which passes the user's records in whatever
 * state they are. A new check-in enters as pending, and the verdict of the review later changes
 * that same record and sends its writer a message.
 */
import { ugcAuditStatus } from '../../src/subjects/audit/api'
import {
  type ClockInRecord,
  clockInAudits,
  clockInDetails,
  clockInNow,
  clockInPoints,
  clockInStatistics,
  ownClockIns,
  recommendedClockIns,
  recommendOrder,
} from '../../src/subjects/checkIns/api'
import { answer, type Call, paged } from '../service'
import { countOf, hasMarked } from '../state/collections'
import { sendMessage } from '../state/messages'
import { newId, review, stamp, state } from '../state/sample'
import { userOf } from '../state/users'
import { earlierCheckIns } from '../world/checkIns'
import { metresBetween } from './lists'

const { pending, approved, rejected } = ugcAuditStatus
const REJECTION = '照片或文字与打卡地点不符'
/** Metres. */
const MAP_REACH = 20_000

interface Point {
  latitude: number
  longitude: number
}
/**
 * Coordinates are plain numbers here, whatever ClockInRecord allows, because distances are worked
 * out from them.
 */
type Stored = Omit<ClockInRecord, keyof Point> & Point

/** Newest first. Who wrote one stands beside it, and is told to nobody. */
const checkIns = state<{ record: Stored; owner?: string }[]>(() => {
  const { id: owner, avatar: image, nick: nickname } = userOf('13800000002')
  const ofMember = [approved, rejected]
  return earlierCheckIns
    .map((record, index) => {
      // Counts from the end, so the last two records go to the member. Of five records, index 4
      // takes ofMember[0], approved, and index 3 takes ofMember[1], rejected; index 0 finds
      // nothing and becomes an approved record without an owner.
      const auditStatus = ofMember[earlierCheckIns.length - 1 - index]
      return auditStatus
        ? { record: { ...record, image, nickname, auditStatus }, owner }
        : { record: { ...record, auditStatus: approved } }
    })
    .sort((a, b) => b.record.createTime.localeCompare(a.record.createTime))
})

/**
 * Returns a copy with the likes of the moment. The stored number stays the starting figure: 12
 * stored and 2 counted are told as 14.
 */
const told = (record: Stored, { user }: Call) => ({
  ...record,
  isLiked: hasMarked(user, 'like', record.id) ? 1 : 0,
  thumbsUpNum: (record.thumbsUpNum ?? 0) + countOf('like', record.id),
})

function own(call: Call) {
  const { id } = call.login()
  return checkIns().flatMap(({ record, owner }) => (owner === id ? told(record, call) : []))
}

/**
 * What is published is the same for every caller; the call matters only for isLiked.
 */
const published = (call: Call) =>
  checkIns().flatMap(({ record }) => (record.auditStatus === approved ? told(record, call) : []))

const nearestFirst = (location: Point, call: Call) =>
  published(call)
    .map((record) => ({ ...record, distance: metresBetween(location, record) }))
    .sort((a, b) => a.distance - b.distance)

export default [
  answer(clockInPoints, ({ location }, call) =>
    nearestFirst(location, call).filter(({ distance }) => distance <= MAP_REACH),
  ),
  answer(recommendedClockIns, ({ location, type, pageNo }, call) => {
    const records = nearestFirst(location, call)
    // The sort is stable, so records with equal likes stay nearest first. It works on a fresh
    // array and leaves the shared list in its order.
    if (type === recommendOrder.likes) records.sort((a, b) => b.thumbsUpNum - a.thumbsUpNum)
    return paged(records, { pageNo })
  }),
  answer(clockInDetails, ({ id }, call) => published(call).find((record) => record.id === id)),

  answer(clockInNow, ({ content, location, latitude, longitude, img }, call) => {
    const user = call.login()
    const record: Stored = {
      id: newId(),
      content,
      location,
      address: location,
      latitude: Number(latitude),
      longitude: Number(longitude),
      img,
      image: user.avatar,
      nickname: user.nick,
      createTime: stamp(),
      auditStatus: pending,
    }
    // Put at the front to keep the newest first. The list must hold this very object, because the
    // review below sets auditStatus on it.
    checkIns().unshift({ record, owner: user.id })
    review(content, (isApproved) => {
      record.auditStatus = isApproved ? approved : rejected
      const title = isApproved ? '审核通过' : '审核未通过'
      sendMessage({ userId: user.id, title, message: `您在${location}的打卡${title}` })
    })
  }),
  answer(ownClockIns, ({ pageNo }, call) => paged(own(call), { pageNo })),
  answer(clockInStatistics, (_, call) => {
    const records = own(call)
    // A user without check-ins gets null and not a pair of zeros. Otherwise places are counted by
    // distinct name and images over all records, so three check-ins at two places give areaNum 2.
    if (!records.length) return null
    return {
      areaNum: new Set(records.map(({ location }) => location)).size,
      imageNum: records.flatMap(({ img = [] }) => img).length,
    }
  }),
  answer(clockInAudits, ({ id }, call) =>
    own(call)
      .filter((record) => record.id === id && record.auditStatus !== pending)
      .map(({ auditStatus }) => ({ auditOpinion: auditStatus === rejected ? REJECTION : '' })),
  ),
]
