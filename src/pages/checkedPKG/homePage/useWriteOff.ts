import { computed, ref, shallowRef } from 'vue'
import { whileLoading } from '@/platform/dialog'
import { useBackToClose } from '@/platform/lifecycle'
import { ScanError } from '@/platform/scan'
import { type RoutePage, useCheckStore } from '@/store/check'
import { type Explanation, explain, type Receipt, writeOff } from '@/subjects/staff/writeOff'
import { useAction } from '@/utils/action'
import { getScanCode } from '@/utils/appPermission'
import { refusalOf, reportIfBug } from '@/utils/failure'
import { $toast } from '@/utils/globalMethods'
import { tellSilentFailure } from '@/utils/http'

type Popup = 'sheet' | 'digits' | 'receipt' | 'refusal'

/** The way from the bar's centre button through a write-off, and back to where it began. */
export function useWriteOff() {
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

  /** Whether one of some popups is open; closing it ends the write-off. */
  const isOpen = (...popups: Popup[]) =>
    computed({ get: () => popups.some((one) => one === popup.value), set: resetTabbar })
  useBackToClose(isOpen('digits', 'receipt', 'refusal'))

  const queryWriteOffOrderInfo = useAction(
    (code: string, _isTyped: boolean) => whileLoading('核销中…', () => writeOff(code)),
    {
      after(outcome, _code, isTyped) {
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

  async function scan() {
    show()
    const code = await getScanCode({ onlyFromCamera: false }).catch((failure) =>
      failure instanceof ScanError && failure.cancelled ? undefined : '',
    )
    if (code) return queryWriteOffOrderInfo(code, false)
    if (code === '') $toast('识别错误')
    resetTabbar()
  }

  function beginTyping() {
    codeText.value = ''
    show('digits')
  }
  function confirmTyped() {
    if (codeText.value) queryWriteOffOrderInfo(codeText.value, true)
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
