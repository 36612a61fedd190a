import { showToast } from './dialog'

/** Says so where a text is too long for what it is pasted into, which keeps only a part of it. */
export function watchPasting() {
  // The title of a post takes its lines as one.
  const lengthIn = ({ target }: Event) =>
    target instanceof HTMLTextAreaElement ? target.value.replace(/\n/g, '').length : 0
  let whole = 0
  const measure = (event: Event) => {
    whole = lengthIn(event)
  }
  document.addEventListener('input', measure, true)
  // By now the field has cut it.
  document.addEventListener('input', (event) => {
    if ((event as InputEvent).inputType === 'insertFromPaste' && lengthIn(event) < whole)
      showToast('内容过长，超出部分未保留')
  })
}
