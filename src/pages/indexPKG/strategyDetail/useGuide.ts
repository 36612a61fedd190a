import { proxyRefs, ref } from 'vue'
import { usePage } from '@/platform/lifecycle'
import { processEnv } from '@/process.env'
import { useMainStore } from '@/store/main'
import type { AuditedItem } from '@/subjects/audit/audit'
import { collectionType } from '@/subjects/collections/api'
import { $detailWatchShare } from '@/subjects/collections/marks'
import { authorSource } from '@/subjects/follows/api'
import { guideAudits, guideDetail, type StrategyPost } from '@/subjects/guides/api'
import { labelTree } from '@/subjects/posts/api'
import { ask } from '@/utils/ask'
import { tellRefusal } from '@/utils/failure'
import { unlessOff, useGone } from '@/utils/gone'
import { useLoad } from '@/utils/load'

const isOfThisChannel = ({ channelIds }: StrategyPost) =>
  String(channelIds).match(/\w+/g)?.includes(processEnv.SOURCE)

/** A guide, and what other services know of it. With `audited` it is opened for its audit result. */
export function useGuide(id: string | undefined, audited?: (item: AuditedItem) => unknown) {
  const store = useMainStore()
  const page = usePage()
  const gone = useGone('该攻略已停用')
  const labels = ref<string[]>([])
  const channelId = ref<string>()
  let isForeign = false

  const guide = useLoad(
    async () => {
      const viewer = store.userInfo.id
      const stored = await ask(guideDetail, { id, createUser: viewer, velmoUser: viewer })
      const found = audited ? stored : unlessOff(stored)
      isForeign = Boolean(found && !isOfThisChannel(found))
      return isForeign ? null : found
    },
    {
      marked: true,
      // An author's own work waits for its review.
      refreshOnReturn: Boolean(audited),
      shown(found) {
        // The guide is read just as well without any of these.
        Promise.allSettled([readLabels(found), readChannel(found)])
      },
      begun(found) {
        $detailWatchShare('watch', collectionType.strategy, found.id)
        if (audited) showAudit()
      },
      gone: () => (isForeign ? gone('该内容不属于这个渠道') : audited || gone()),
    },
  )

  async function readLabels({ labelIds }: StrategyPost) {
    const trees = labelIds?.length ? await ask(labelTree, { labelIds }) : null
    labels.value = trees?.[0]?.children?.map(({ name }) => name) ?? []
  }

  async function readChannel({ id }: StrategyPost) {
    channelId.value = (await ask(authorSource, { id, bizType: 'S' }))?.channelId
  }

  async function showAudit() {
    const { data } = guide
    if (!data) return
    const audits = await ask(guideAudits, { id: data.id }).catch(
      (failure) => void tellRefusal(page, failure),
    )
    audited?.({ ...data, auditOpinion: audits?.[0]?.auditOpinion, itemType: 'ugc_strategy' })
  }

  return { guide, about: proxyRefs({ labels, channelId }), showAudit }
}
