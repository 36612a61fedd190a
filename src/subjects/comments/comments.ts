import type { Ref } from 'vue'
import { showModal } from '@/platform/dialog'
import { useMainStore } from '@/store/main'
import { isActive } from '@/subjects/creator/api'
import type { UserInfo } from '@/subjects/member/api'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import type { Book } from '@/utils/tries'
import type { OwnWorks } from '../audit/api'
import { newestWorks } from '../audit/audit'
import {
  type CommentNode,
  type CommentRecord,
  commentBusinessType,
  createComment,
  type OwnComment,
  ownComments,
} from './api'

export const COMMENT_LENGTH = 200

export interface Answer extends CommentNode {
  /** The comment that it answers. */
  parentContent: CommentRecord
}

const answersTo = ({ children, content }: CommentNode): Answer[] =>
  (children ?? []).map((child) => ({ ...child, parentContent: content }))

const allBelow = (node: CommentNode): Answer[] =>
  answersTo(node).flatMap((answer) => [answer, ...allBelow(answer)])

/** A thread as one list: the direct answers, then the deeper ones branch by branch. */
export function repliesOf(top: CommentNode): Answer[] {
  const direct = answersTo(top)
  return [...direct, ...direct.flatMap(allBelow)]
}

/** A user writes as the creator account, once that is complete, approved and active. */
export function authorOf({ mvh, nick, avatar }: UserInfo) {
  return mvh && isActive(mvh) ? { name: mvh.nickname, avatar: mvh.headImg } : { name: nick, avatar }
}

/** The item that is commented on. */
export interface Commented {
  businessType: number | string
  businessDetail: { id: string; name?: string }
  /** The only comment below it that is answered here. */
  answers?: string
  coverImg?: string
}

export interface Draft {
  content: string
  parentId?: string
  rate?: number
}

export const loadOwnComments = (query: OwnWorks) =>
  ask(ownComments, { ...query, evaluateUser: query.createUser })

export const commentBook = {
  noun: '评论',
  list: () => newestWorks(loadOwnComments),
  idOf: ({ id }) => id,
  nameOf: ({ businessId, content }: Pick<OwnComment, 'businessId' | 'content'>) =>
    [businessId, content].join(),
  textOf: ({ businessName, content }) => [businessName, content].filter(Boolean).join('\n'),
} satisfies Book<OwnComment>

/** Hands a comment in for its audit. `after` runs before the visitor is told of that. */
export function useSendComment(
  item: () => Commented,
  text: Ref<string>,
  answered: Ref,
  after: () => unknown,
) {
  const store = useMainStore()
  const isRated = () => Number(item().businessType) === commentBusinessType.rated

  function send({ content, parentId = '', rate = 0 }: Draft) {
    const { businessType, businessDetail, coverImg = '' } = item()
    const { userInfo, channelCode } = store
    const author = authorOf(userInfo)
    return ask(createComment, {
      businessType,
      businessId: businessDetail.id,
      businessName: businessDetail.name,
      createUser: userInfo.id,
      evaluateUser: userInfo.id,
      coverImg,
      evaluateUserName: author.name,
      evaluateUserNickName: author.name,
      evaluateUserAvatar: author.avatar,
      evaluateUserPhone: userInfo.phone,
      content,
      parentId,
      level: isRated() ? rate : 5,
      areaCodeList: channelCode ? [channelCode] : [],
    })
  }

  return useAction(send, {
    draft: () => text.value,
    keeps: [text, answered],
    keptAs: () => [item().businessDetail.id, item().answers].join(),
    makes: {
      book: commentBook,
      nameOf: ({ content }) =>
        commentBook.nameOf({ businessId: item().businessDetail.id, content }),
    },
    check: ({ content, rate }) =>
      (isRated() && !rate && '您还没有选择评分') || (!content && '您还没有输入内容'),
    after() {
      after()
      showModal({ title: '评论成功', content: '您的评论会在审核通过后展示', showCancel: false })
    },
  })
}
