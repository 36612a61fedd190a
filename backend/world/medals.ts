/*
 * Decides which medals a user holds by running fixed rules against the user's current state on
 * every call. Nothing earned is stored; the only thing remembered is which medals were already
 * handed out once, so that they count as read later.
 */
import { isApproved } from '../../src/subjects/creator/api'
import type { Medal } from '../../src/subjects/member/api'
import { markedBy } from '../state/collections'
import type { User } from '../state/users'
import { image } from './images'

interface MedalRule {
  name: string
  icon: string
  colors: [from: string, to: string]
  describes: string
  /** Medals for creators are asked for by themselves. */
  taskType?: 'mvhUser'
  /**
   * Runs on each request, so a medal disappears again if its condition stops holding, for instance
   * when marks are taken back.
   */
  isEarned(user: User): boolean
}

const rules: MedalRule[] = [
  {
    name: '初见山海',
    icon: 'mountains-fill',
    colors: ['8be0ec', '39b4cf'],
    describes: '成为会员即可获得',
    isEarned: () => true,
  },
  {
    name: '行路千里',
    icon: 'footprints-fill',
    colors: ['8fdcae', '35b77f'],
    describes: '经验值达到1000',
    isEarned: ({ member }) => (member.expValue ?? 0) >= 1000,
  },
  {
    name: '收藏家',
    icon: 'star-fill',
    colors: ['ffd98a', 'ff9c54'],
    describes: '收藏满5个喜欢的内容',
    isEarned: (user) => markedBy(user, 'collect').length >= 5,
  },
  {
    name: '点赞之交',
    icon: 'heart-fill',
    colors: ['ffb0a0', 'f2694a'],
    describes: '点赞满10个内容',
    isEarned: (user) => markedBy(user, 'like').length >= 10,
  },
  {
    name: '新锐创作者',
    icon: 'feather-fill',
    colors: ['c9b3f0', '8a6fd0'],
    describes: '开通创作者账号',
    taskType: 'mvhUser',
    isEarned: (user) => isApproved(user.creator),
  },
]

/**
 * Keyed by the user object itself and held in memory: after a restart, or with a new object for
 * the same user, the medals are unread again.
 */
const announced = new WeakMap<User, Set<string>>()

function medalOf({ name, icon, colors: [from, to], describes }: MedalRule) {
  const pic = image(`/medal/${icon}.svg?color=${from}&to=${to}`)
  return { name, pic, popPic: pic, describes }
}

export const taskMedals = rules.map(medalOf)

/** The medals a user has earned. Each is unread the first time it is asked for. */
export function medalsOf(user: User, taskType?: string): Medal[] {
  const read = announced.get(user) ?? new Set()
  announced.set(user, read)
  return rules
    .filter((rule) => rule.taskType === taskType && rule.isEarned(user))
    .map((rule) => {
      // Taken before the name is added; the other way round no medal would ever be unread. The
      // first call gives 0, later ones 1.
      const readStatus = Number(read.has(rule.name))
      read.add(rule.name)
      return { ...medalOf(rule), readStatus }
    })
}
