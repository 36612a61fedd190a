import { defineStore } from 'pinia'
import { ref } from 'vue'

export interface AudioData {
  id?: string
  name: string
  poster: string
  mediaUrl: string
  isPlay: boolean
  /** The audio bar is shown. */
  isShow: boolean
}

/** What the audio bar plays. */
export const useAudioStore = defineStore('audio', () => {
  const audioData = ref<AudioData>({
    name: '',
    poster: '',
    mediaUrl: '',
    isPlay: false,
    isShow: false,
  })
  const updateAudioData = (part: Partial<AudioData>) => {
    audioData.value = { ...audioData.value, ...part }
  }
  return { audioData, updateAudioData }
})
