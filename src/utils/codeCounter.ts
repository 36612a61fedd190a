import { computed, ref } from 'vue'
import { storage } from '@/platform/storage'
import { useInterval } from '@/platform/timers'

const SECONDS = 60

interface CounterOptions {
  /** Storage key under which the wait goes on after the page is left. */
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
  let until = (key && storage.get<number>(key)) || 0
  const ticks = useInterval()

  function tick() {
    const seconds = Math.ceil((until - Date.now()) / 1000)
    // A longer wait was begun before the phone's clock was set back.
    left.value = seconds > 0 && seconds <= SECONDS ? seconds : 0
    if (!left.value) ticks.stop()
  }
  function run() {
    ticks.start(tick, 1000)
    tick()
  }
  function start() {
    until = Date.now() + SECONDS * 1000
    if (key) storage.set(key, until)
    run()
  }
  run()

  return {
    start,
    isRunning: computed(() => left.value > 0),
    tips: computed(() => (left.value ? running(left.value) : rest)),
  }
}
