import { computed, ref, shallowRef } from 'vue'
import { whileLoading } from '@/platform/dialog'
import { useBackToClose } from '@/platform/lifecycle'
import { ScanError } from '@/platform/scan'
import { type RoutePage, useCheckStore } from '@/store/check'
import { useMainStore } from '@/store/main'
import { attemptAt } from '@/subjects/staff/attempts'
import { lastAdmissionBy } from '@/subjects/staff/records'
import { type Explanation, explain, type Receipt, writeOff } from '@/subjects/staff/writeOff'
import { useAction } from '@/utils/action'
import { getScanCode } from '@/utils/appPermission'
import { errorCodeOf, reportIfBug, tellFailure } from '@/utils/failure'
import { $toast } from '@/utils/globalMethods'

type Popup = 'sheet' | 'digits' | 'receipt' | 'refusal'

/** The way from the bar's centre button through a write-off, and back to where it began. */
export function useWriteOff() {
  const store = useMainStore()
  const check = useCheckStore()
  if (check.routePage === 'code') check.setRoutePage('index')
  let routeBefore = check.routePage

  const popup = ref<Popup>()
  const codeText = ref('')
  const receipt = shallowRef<Receipt>()
  const explanation = shallowRef<Explanation>()

  function show(next?: Popup) {
    popup.value = next
    check.setRoutePage('code')
  }
  function resetTabbar() {
    popup.value = undefined
    check.setRoutePage(routeBefore)
  }
  function checkoutPage(target: RoutePage) {
    if (target === 'code') return show('sheet')
    routeBefore = target
    resetTabbar()
  }

  const queryWriteOffOrderInfo = useAction(
    (code: string, _isTyped: boolean, lastAdmission?: Promise<string | undefined>) => {
      const attempt = (subject: string) => attemptAt(subject, store.checkUserInfo, lastAdmission)
      return whileLoading('核销中…', async () => {
        const outcome = await writeOff(code, attempt)
        // Without a reply the code itself tells what has become of it.
        const isLost = 'failure' in outcome && errorCodeOf(outcome.failure) === undefined
        return isLost ? writeOff(code, attempt) : outcome
      })
    },
    {
      asksOnBack: true,
      after(outcome, _, isTyped) {
        if (!('failure' in outcome)) outcome.attempt?.end()
        if ('receipt' in outcome) {
          receipt.value = outcome.receipt
          return show('receipt')
        }
        if ('refusal' in outcome) {
          explanation.value = explain(outcome.refusal, isTyped)
          return show('refusal')
        }
        tellFailure(outcome.failure)
        reportIfBug(outcome.failure)
        if (!outcome.isCodeGood) resetTabbar()
        else if (!isTyped) show('sheet')
      },
    },
  )

  /** Whether one of some popups is open, and can be closed; that ends the write-off. */
  const isOpen = (...popups: Popup[]) =>
    computed({
      get: () => !queryWriteOffOrderInfo.busy && popups.some((one) => one === popup.value),
      set: resetTabbar,
    })
  useBackToClose(isOpen('digits', 'receipt', 'refusal'))

  async function scan() {
    show()
    // While the camera is being aimed, so that hardly anybody waits for it.
    const lastAdmission = lastAdmissionBy(store.checkUserInfo.userId).catch(() => undefined)
    const code = await getScanCode({ onlyFromCamera: false }).catch((failure) =>
      failure instanceof ScanError && failure.cancelled ? undefined : '',
    )
    if (code) return queryWriteOffOrderInfo(code, false, lastAdmission)
    if (code === '') $toast('识别错误')
    resetTabbar()
  }

  function beginTyping() {
    codeText.value = ''
    show('digits')
  }
  function confirmTyped() {
    const code = codeText.value
    if (code) queryWriteOffOrderInfo(code, true)
    else $toast('请输入数字码')
  }

  return {
    popup,
    showSheet: isOpen('sheet'),
    codeText,
    receipt,
    explanation,
    checkoutPage,
    resetTabbar,
    scan,
    beginTyping,
    confirmTyped,
  }
}
