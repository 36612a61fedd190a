import { errorCodeOf, refusalOf } from '@/utils/failure'
import { useGone } from '@/utils/gone'
import { useLoad } from '@/utils/load'

/** The `source` of a link that shows an offer without anything of the visitor's. */
export const PREVIEW = '-2'

/** A product or a package, asked for at each show. A refusal is told in a dialog that leads away. */
export function useOffer<T>(load: () => Promise<T | null>, shown?: (offer: T) => unknown) {
  const tellGone = useGone('商品不存在或已下架', { title: '温馨提示' })
  let refusal: string | undefined
  return useLoad(
    () =>
      load().catch((failure) => {
        if (!errorCodeOf(failure)) throw failure
        refusal = refusalOf(failure)
        return null
      }),
    { refreshOnReturn: true, gone: () => tellGone(refusal), shown },
  )
}
