import { computed, ref, shallowRef } from 'vue'
import { whileLoading } from '@/platform/dialog'
import { useBackToClose } from '@/platform/lifecycle'
import { ScanError } from '@/platform/scan'
import { type RoutePage, useCheckStore } from '@/store/check'
import { useMainStore } from '@/store/main'
import { type Attempt, attemptAt } from '@/subjects/staff/attempts'
import { lastAdmissionBy } from '@/subjects/staff/records'
import { type Explanation, explain, type Receipt, writeOff } from '@/subjects/staff/writeOff'
import { useAction } from '@/utils/action'
import { getScanCode } from '@/utils/appPermission'
import { refusalOf, reportIfBug } from '@/utils/failure'
import { $toast } from '@/utils/globalMethods'
import { tellSilentFailure } from '@/utils/http'
import { useAbandon } from '@/utils/leaving'
import { useLoad } from '@/utils/load'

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
    (code: string, _isTyped: boolean, attempt: Attempt) =>
      whileLoading('核销中…', () => writeOff(code, attempt)),
    {
      after(outcome, _code, isTyped, attempt) {
        if (!('failure' in outcome)) attempt.end()
        if ('receipt' in outcome) {
          receipt.value = outcome.receipt
          return show('receipt')
        }
        if ('refusal' in outcome) {
          explanation.value = explain(outcome.refusal, isTyped)
          return show('refusal')
        }
        const message = refusalOf(outcome.failure)
        if (message) $toast(message)
        else tellSilentFailure(outcome.failure)
        reportIfBug(outcome.failure)
        if (!outcome.isCodeGood) resetTabbar()
        else if (!isTyped) show('sheet')
      },
    },
  )
  useAbandon(queryWriteOffOrderInfo)

  /** Whether one of some popups is open, and can be closed; that ends the write-off. */
  const isOpen = (...popups: Popup[]) =>
    computed({
      get: () => !queryWriteOffOrderInfo.busy && popups.some((one) => one === popup.value),
      set: resetTabbar,
    })
  useBackToClose(isOpen('digits', 'receipt', 'refusal'))

  const lastAdmission = useLoad(() => lastAdmissionBy(store.checkUserInfo.userId), { lazy: true })
  async function scan() {
    show()
    // While the camera is being aimed, so that nobody waits for it.
    lastAdmission.restart()
    const code = await getScanCode({ onlyFromCamera: false }).catch((failure) =>
      failure instanceof ScanError && failure.cancelled ? undefined : '',
    )
    if (code) {
      const attempt = attemptAt(code, store.checkUserInfo, lastAdmission.data)
      return queryWriteOffOrderInfo(code, false, attempt)
    }
    if (code === '') $toast('识别错误')
    resetTabbar()
  }

  function beginTyping() {
    codeText.value = ''
    show('digits')
  }
  function confirmTyped() {
    const code = codeText.value
    if (code) queryWriteOffOrderInfo(code, true, attemptAt(code, store.checkUserInfo))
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
