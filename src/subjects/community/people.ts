import type { PageQuery } from '@/platform/page'
import { processEnv } from '@/process.env'
import { creatorAccount, isApproved } from '@/subjects/creator/api'
import { NO_INTRODUCTION } from '@/subjects/creator/profile'
import { authorSource, DEFAULT_PUBLISHER } from '@/subjects/follows/api'
import type { CreatorAccount } from '@/subjects/member/api'
import { ask } from '@/utils/ask'
import { open } from '@/utils/open'
import { defaultPublisherProfile, type PublicProfile, userProfile } from './api'

const HOME = '/pages/ugcPKG/my/index'

/** Opens the home of a post's author; "S" names a guide, "V" a short video. */
export const openAuthorHome = (
  { id, publisherId }: { id: string; publisherId?: string },
  bizType: 'S' | 'V',
) => open(HOME, { createUser: publisherId, publisherId, bizType, id })

/** Opens the home of somebody from a list of people. */
export const openPersonHome = (userId: string | undefined, beConcernedChannelId = '') =>
  open(HOME, { createUser: userId, publisherId: userId, beConcernedChannelId })

const SEX_MARKS: Record<string, { icon: string; name: string }> = {
  0: { icon: 'male-icon', name: '男' },
  1: { icon: 'female-icon', name: '女' },
}

/** What the head of a home shows; an approved creator account goes before the user's own record. */
export function headOf(profile: PublicProfile, account?: Partial<CreatorAccount> | null) {
  const { age, displayAge, constellation, displayConstellation, sex, displaySex } = profile
  const labels = (account?.showLable && account.labelList) || []
  const creator = isApproved(account) ? account : undefined
  return {
    avatar: creator?.headImg || profile.avatar,
    name: creator?.nickname || profile.nick,
    introduction: creator?.introduction || profile.introduction || NO_INTRODUCTION,
    lastLoginIp: account?.lastLoginIp || profile.lastLoginIp,
    sex: displaySex ? SEX_MARKS[String(sex)] : undefined,
    tags: [
      displayConstellation && constellation,
      displayAge && age && `${age}岁`,
      ...labels.map(({ labelName }) => labelName),
    ].filter(Boolean),
  }
}

export type Head = ReturnType<typeof headOf>

async function originOf({ id, bizType, beConcernedChannelId: channelId }: PageQuery) {
  if (!id || (bizType !== 'S' && bizType !== 'V')) return { channelId, isDefault: !channelId }
  const source = await ask(authorSource, { id, bizType })
  return { channelId: source?.channelId, isDefault: source?.suerce === DEFAULT_PUBLISHER }
}

/** The person whose home a query asks for, and the channel to follow them in. */
export async function loadPerson(query: PageQuery, viewerId?: string) {
  const { channelId, isDefault } = await originOf(query)
  const call = isDefault ? defaultPublisherProfile : userProfile
  // Somebody without a profile has published all the same.
  const profile = (await ask(call, { id: query.publisherId, appUserId: viewerId })) ?? {}
  const { phone } = profile
  const account = phone
    ? await ask(creatorAccount, { phone, channelId: processEnv.SOURCE }).catch(() => null)
    : null
  const nick = profile.name || profile.nick
  return { channelId, head: headOf({ ...profile, nick }, account) }
}
