import { onScopeDispose, proxyRefs, ref, shallowRef } from 'vue'
import { showToast } from '@/platform/dialog'
import { onHide } from '@/platform/lifecycle'
import { createAudio } from '@/platform/player'
import { useTimeout } from '@/platform/timers'
import type { SightRecord } from './api'

/** Of taps that follow each other within so many milliseconds only the last one acts. */
const TAP_PAUSE = 100

/** The spoken commentary of a page: one sight at a time, and only while the page is in front. */
export function useCommentary() {
  /** The sight that is loaded. */
  const sight = shallowRef<SightRecord>()
  const selectIndex = ref(0)
  const isPlaying = ref(false)
  const percent = ref(0)

  const audio = createAudio((playing) => {
    isPlaying.value = playing
  })
  audio.addEventListener('timeupdate', () => {
    percent.value = Math.floor((100 * audio.currentTime) / audio.duration) || 0
  })
  audio.addEventListener('error', () => sight.value && showToast('语音加载失败'))
  const tap = useTimeout()

  function load(next: SightRecord, index: number) {
    sight.value = next
    selectIndex.value = index
    isPlaying.value = false
    percent.value = 0
    audio.src = next.voiceList?.[index]?.url ?? ''
  }

  // It rejects where another voice takes over, and on an error, which the element reports.
  const play = () => audio.play().catch(() => {})

  const plays = ({ id }: SightRecord) => isPlaying.value && sight.value?.id === id

  /** Pauses the sight that plays; plays any other. */
  function toggle(tapped: SightRecord) {
    const isWanted = !plays(tapped)
    tap.start(() => {
      if (sight.value?.id !== tapped.id) load(tapped, 0)
      else if (audio.error) audio.load()
      if (isWanted) play()
      else audio.pause()
    }, TAP_PAUSE)
  }

  /** Plays the loaded sight in another language, from its beginning. */
  function select(index: number) {
    if (!sight.value) return
    load(sight.value, index)
    play()
  }

  function close() {
    tap.stop()
    audio.pause()
    sight.value = undefined
  }
  onHide(close)
  onScopeDispose(() => {
    close()
    audio.removeAttribute('src')
    audio.load()
    audio.remove()
  })

  return proxyRefs({ sight, selectIndex, isPlaying, percent, plays, toggle, select, close })
}

export type Commentary = ReturnType<typeof useCommentary>
