import { ref, watch } from 'vue'
import { useTimeout } from '@/platform/timers'

/** Runs `work` once it has not been called for a while; what still waits ends with the component. */
export function useDebounce(work: () => unknown, milliseconds = 300) {
  const timeout = useTimeout()
  return () => timeout.start(work, milliseconds)
}

/** The `text` of a search box, and the `word` that it is once the typing pauses or it is emptied. */
export function useTypedWord(pause?: number) {
  const text = ref('')
  const word = ref('')
  function take() {
    word.value = text.value
  }
  const takeSoon = useDebounce(take, pause)
  watch(text, (typed) => (typed ? takeSoon() : take()))
  return { text, word, take }
}
