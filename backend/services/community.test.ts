// @vitest-environment node
import { expect, test } from 'vitest'
import { setLike } from '../../src/subjects/collections/api'
import { userProfile, worksPage } from '../../src/subjects/community/api'
import { creatorAccount, followCounts } from '../../src/subjects/creator/api'
import { type FollowRequest, followLists, subscribe } from '../../src/subjects/follows/api'
import { feedPage } from '../../src/subjects/home/api'
import { changeUser } from '../../src/subjects/member/api'
import { messagePage, messageType } from '../../src/subjects/messages/api'
import { deleteShortVideo, shortVideoDetail } from '../../src/subjects/shortVideos/api'
import { newSample } from '../testing'
import { creator } from '../world/authors'
import { creatorVideos } from '../world/videos'

const [CREATOR, VISITOR] = ['13800000001', '13900000001']
const ALL = { pageNo: 1, pageSize: 999 }
/**
 * These tests rest on the order of creatorVideos: the first is taken as approved, those from the
 * fourth on as not approved.
 */
const [approved] = creatorVideos
const unapproved = creatorVideos.slice(3).map(({ id }) => id)

test('others see approved work only, and nothing that a creator keeps private', async () => {
  const { ask } = newSample()
  const pages = [1, 2, 3].map((pageNo) =>
    ask(worksPage, { pageNo, pageSize: 10, publisherId: creator.id }, VISITOR),
  )
  const works = (await Promise.all(pages)).flatMap(({ records }) => records)
  const place = { index: 1, areaCode: approved.areaCode, latitude: null, longitude: null }
  // Asked without a phone, so the feed is the one that a visitor who is not logged in gets.
  const feed = await ask(feedPage, { ...ALL, ...place, velmoUser: '' })
  for (const records of [works, feed.records]) {
    const ids = records.map(({ id }) => id)
    // Proves that the list holds the creator's work at all; an empty list would pass the next
    // check too.
    expect(ids).toContain(approved.id)
    expect(ids.filter((id) => unapproved.includes(id))).toEqual([])
  }
  expect(await ask(shortVideoDetail, { id: unapproved[0] }, VISITOR)).toBeNull()
  await expect(ask(deleteShortVideo, { id: approved.id }, VISITOR)).rejects.toThrow('自己的作品')

  // One birthday stands behind both fields, with the constellation shown and the age hidden. So 7
  // March must come out as 双鱼座 while the age stays undefined.
  await ask(changeUser, { birthday: '1990-03-07', displayConstellation: 1, displayAge: 0 }, CREATOR)
  const profile = await ask(userProfile, { id: creator.id }, VISITOR)
  expect([profile.constellation, profile.age]).toEqual(['双鱼座', undefined])
  const account = await ask(creatorAccount, { phone: CREATOR, channelId: '' }, VISITOR)
  // The nickname is public, but another user must not receive the full name.
  expect([account.nickname, account.fullName]).toEqual([creator.name, undefined])
})

test("a like is told once, and one's own never", async () => {
  const { ask } = newSample()
  const told = async () =>
    (await ask(messagePage, { ...ALL, type: [messageType.like], channelId: '' }, CREATOR)).total
  const before = await told()
  // The second like repeats the first and the third is the creator's own, so three likes add one
  // message.
  for (const phone of [VISITOR, VISITOR, CREATOR])
    await ask(setLike, { type: 1, sourceId: approved.id, status: 1 }, phone)
  expect(await told()).toBe(before + 1)
})

test("a creator's figures are those of the lists, and follow a new fan and a like", async () => {
  const { ask } = newSample()
  // Read as the visitor, while the lists below are read as the creator, so the two views are held
  // against each other.
  const figures = () => ask(followCounts, { appUserId: creator.id }, VISITOR)
  const before = await figures()
  await ask(subscribe, { subscribedUserId: creator.id } as FollowRequest, VISITOR)
  await ask(setLike, { type: 1, sourceId: approved.id, status: 1 }, VISITOR)

  const lists = await ask(followLists, { nickName: '' }, CREATOR)
  expect(lists.fansUsers).toHaveLength(Number(before.fansCount) + 1)
  // The visitor followed the creator in between, hence `subscribed` is true and the fans are one
  // more than before.
  expect(await figures()).toEqual({
    fansCount: lists.fansUsers?.length,
    subscribedCount: lists.subscribedUsers?.length,
    likedCount: Number(before.likedCount) + 1,
    subscribed: true,
  })
})
