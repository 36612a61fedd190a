import { computed, reactive } from 'vue'
import { showModal, whileLoading } from '@/platform/dialog'
import { usePage } from '@/platform/lifecycle'
import { useOnTop } from '@/platform/onTop'
import { useMainStore } from '@/store/main'
import { PENDING_EXPLANATION } from '@/subjects/audit/audit'
import { labelTree } from '@/subjects/posts/api'
import { useAction } from '@/utils/action'
import { ask } from '@/utils/ask'
import type { Endpoint } from '@/utils/endpoint'
import { isUnexplained, told } from '@/utils/failure'
import { useLoad } from '@/utils/load'
import { useRecordChange } from '@/utils/recordChange'
import type { Uploads } from '@/utils/uploads'
import type { PostForm } from './api'
import type { LabelInfo } from './channels'
import { creationTabs, showCreations } from './creations'

/** What guides and short videos share while they are written. */
export interface Draft {
  name: string
  detailProfile: string
  address?: Pick<PostForm, 'latitude' | 'longitude'> & { name: string }
  labelInfo?: LabelInfo
}

type Stored = Partial<
  Pick<
    PostForm,
    'name' | 'detailProfile' | 'locationName' | 'latitude' | 'longitude' | 'topicLabel'
  >
>

interface Kind<Post, Form extends PostForm> {
  calls: Record<'create' | 'update', Endpoint<Form, void>>
  load(id: string): Promise<Post | null>
  /** Takes over what only this kind has. */
  restore(post: Post): void
  /** What only this kind has, as it is sent. */
  own(): Omit<Form, keyof PostForm>
  /** All that was picked for it, also what has not arrived. */
  files: Uploads[]
  cover(): string
  /** What is still missing, as a text for the creator. */
  check(draft: Draft): string | false | undefined
  /** Said where the service refuses without a reason. */
  failed: string
  /** The tab of "我的创作" that lists this kind, unless it is the first. */
  tabIndex?: number
}

/** A post that is written, or with an `id` edited, and its way to the review. */
export function useDraft<Post extends Stored, Form extends PostForm>(
  id: string | undefined,
  kind: Kind<Post, Form>,
) {
  const store = useMainStore()
  const page = usePage()
  const onTop = useOnTop()
  const draft = reactive<Draft>({ name: '', detailProfile: '' })

  /** The topic is kept by its id, whether or not its name comes. */
  async function restoreTopic(labelIds: string[]) {
    draft.labelInfo = { labelId: labelIds[0], labelName: '' }
    const stored = draft.labelInfo
    const trees = await ask(labelTree, { labelIds }).catch(() => null)
    const topic = trees?.[0]?.children?.[0]
    if (topic) Object.assign(stored, { labelId: topic.id, labelName: topic.name })
  }

  function restore(post: Post) {
    const { name, detailProfile, locationName, latitude, longitude, topicLabel } = post
    draft.name = name ?? ''
    draft.detailProfile = detailProfile ?? ''
    if (locationName) draft.address = { name: locationName, latitude, longitude }
    if (topicLabel?.length) restoreTopic(topicLabel)
    kind.restore(post)
  }

  /** The name of a topic may come later. */
  const content = () =>
    JSON.stringify([
      { ...draft, labelInfo: draft.labelInfo?.labelId },
      kind.own(),
      kind.files.map(({ entries }) => entries),
    ])

  const stored = useLoad<Post | 'new'>(async () => (id ? kind.load(id) : 'new'), {
    shown: (post) => post !== 'new' && publish.fill(() => restore(post)),
  })

  function form(id?: string): PostForm {
    const { userInfo: user, channelCode } = store
    const { name, detailProfile, address, labelInfo } = draft
    return {
      id,
      name,
      detailProfile,
      indexImg: kind.cover(),
      publisherId: user.id,
      createUser: user.id,
      publishName: user.nick,
      publishImg: user.avatar,
      publishPhone: user.phone,
      locationName: address?.name,
      latitude: address?.latitude,
      longitude: address?.longitude,
      topicLabel: labelInfo ? [labelInfo.labelId] : [],
      areaCodeList: channelCode ? [channelCode] : [],
    }
  }

  const sayFailed = () =>
    showModal({ title: '上传失败', content: kind.failed, confirmText: '确定', showCancel: false })

  async function send(postId = id) {
    const call = kind.calls[postId ? 'update' : 'create']
    const post = { ...form(postId), ...kind.own() } as Form
    try {
      return await whileLoading('加载中', () => ask(call, post))
    } catch (failure) {
      if (!isUnexplained(failure)) throw failure
      onTop().then(sayFailed)
      throw told(failure)
    }
  }

  /** As it would be stored now. */
  const written = computed({
    get: () => ({ ...form(), ...kind.own() }) as unknown as Post,
    set: restore,
  })

  const tellChange = useRecordChange()
  const { book } = creationTabs[kind.tabIndex ?? 0]
  const publish = useAction(() => send(), {
    draft: content,
    keeps: [written, ...kind.files],
    keptAs: () => book.noun,
    makes: id
      ? undefined
      : {
          book,
          nameOf: () => book.nameOf({ name: draft.name, indexImg: kind.cover() }),
          edit: send,
        },
    check: () => kind.check(draft),
    async after() {
      if (id) tellChange(id)
      await showModal({
        title: '上传成功',
        content: PENDING_EXPLANATION,
        confirmText: '我知道了',
        showCancel: false,
      })
      await showCreations(page, kind.tabIndex)
    },
  })

  return { draft, stored, publish }
}
