import { computed, ref } from 'vue'
import { storage } from '@/platform/storage'
import { useInterval } from '@/platform/timers'

const SECONDS = 60

const seconds = () => Math.floor(Date.now() / 1000)

interface CounterOptions {
  /**
   * Storage key under which the wait goes on after the page is left: its beginning in whole seconds,
   * or an empty text. Native pages read it too.
   */
  key?: string
  rest?: string
  running?: (seconds: number) => string
}

/** The wait between two SMS codes, with the text of its button. */
export function useCodeCounter({
  key,
  rest = '获取验证码',
  running = (seconds) => `${seconds}秒后重发`,
}: CounterOptions = {}) {
  const left = ref(0)
  let began = Number(key && storage.get(key)) || 0
  const ticks = useInterval()

  function keep(beginning: number) {
    began = beginning
    if (key) storage.set(key, began || '')
  }
  function tick() {
    const rest = began + SECONDS - seconds()
    // A longer wait was begun before the phone's clock was set back.
    left.value = rest > 0 && rest <= SECONDS ? rest : 0
    if (left.value) return
    ticks.stop()
    keep(0)
  }
  function run() {
    ticks.start(tick, 1000)
    tick()
  }
  function start() {
    keep(seconds())
    run()
  }
  run()

  return {
    start,
    isRunning: computed(() => left.value > 0),
    tips: computed(() => (left.value ? running(left.value) : rest)),
  }
}
