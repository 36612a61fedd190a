import { onScopeDispose, type Ref, shallowRef } from 'vue'
import { serviceTime } from './clock'
import { onHide, onShow } from './lifecycle'
import { forPresent } from './presence'

export interface Timer {
  /** Takes the place of what was started before. Nothing starts once the component is gone. */
  start(work: () => unknown, milliseconds: number): void
  stop(): void
}

function useTimer(schedule: (work: () => unknown, milliseconds: number) => number): Timer {
  let id: number | undefined
  let isGone = false
  const stop = () => clearTimeout(id)
  onScopeDispose(() => {
    isGone = true
    stop()
  })
  return {
    start(work, milliseconds) {
      stop()
      if (!isGone) id = schedule(work, milliseconds)
    },
    stop,
  }
}

/** Does something later, unless the component is gone by then. */
export const useTimeout = () => useTimer((work, time) => window.setTimeout(work, time))

/** Does something again and again, until it is stopped or the component is gone. */
export const useInterval = () => useTimer((work, time) => window.setInterval(work, time))

export const pause = (milliseconds: number) =>
  forPresent(new Promise<void>((goOn) => setTimeout(goOn, milliseconds)))

/** How long anybody waits for what they can do without, in ms. */
const MOMENT = 5000

/** Waits a moment for what can be done without; undefined where it takes longer. */
export const soon = <T>(work: Promise<T>, moment = MOMENT): Promise<T | undefined> =>
  Promise.race([work, pause(moment).then(() => undefined)])

/** The services' time in milliseconds, for countdowns. It rests while its page is hidden. */
export function useNow(step = 1000): Readonly<Ref<number>> {
  const now = shallowRef(0)
  const ticks = useInterval()
  const read = () => {
    now.value = serviceTime()
  }
  const run = () => {
    read()
    ticks.start(read, step)
  }
  run()
  onShow(run)
  onHide(ticks.stop)
  return now
}
