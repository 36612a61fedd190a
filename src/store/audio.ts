import { defineStore } from 'pinia'
import { ref } from 'vue'
import { createAudio } from '@/platform/player'
import { browsed } from '@/subjects/visits/api'
import { $logTick, $toast } from '@/utils/globalMethods'

export interface AudioItem {
  id?: string
  name: string
  poster?: string
  mediaUrl: string
}

export interface AudioData extends AudioItem {
  isPlay: boolean
  /** The audio bar is shown. */
  isShow: boolean
}

const isSame = (one: AudioItem, other: AudioItem) =>
  one.id === other.id && one.mediaUrl === other.mediaUrl

/** The one audio that sounds, and the bar that shows it. */
export const useAudioStore = defineStore('audio', () => {
  const audioData = ref<AudioData>({ name: '', mediaUrl: '', isPlay: false, isShow: false })
  const update = (part: Partial<AudioData>) => {
    audioData.value = { ...audioData.value, ...part }
  }
  let audio: HTMLAudioElement | undefined

  /** Starts an item from its beginning, or the current one where it stopped. */
  function play(item: AudioItem = audioData.value) {
    if (!audio) {
      audio = createAudio((isPlay) => update({ isPlay }))
      audio.addEventListener('error', () => $toast('音频播放出错了'))
    }
    // Setting the address also gives a failed one another try.
    if (!isSame(item, audioData.value) || audio.error || !audio.src) audio.src = item.mediaUrl
    const { id, name, poster, mediaUrl } = item
    update({ id, name, poster, mediaUrl, isShow: true })
    audio.play().catch(() => {})
    $logTick(browsed.commentary, undefined, name)
  }

  const pause = () => audio?.pause()

  /** Ends the audio and hides the bar. */
  function close() {
    if (!audio || !audioData.value.isShow) return
    audio.pause()
    audio.currentTime = 0
    update({ isShow: false })
  }

  const isPlaying = (item: AudioItem) => audioData.value.isPlay && isSame(item, audioData.value)
  const toggle = (item: AudioItem = audioData.value) => (isPlaying(item) ? pause() : play(item))

  return { audioData, isPlaying, toggle, play, pause, close }
})
