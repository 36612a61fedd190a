/**
 * Marks each picture that did not arrive, so that the styles can hide the browser's broken glyph,
 * and asks for these again when the network returns.
 */
export function watchPictures() {
  const mark = ({ target, type }: Event) => {
    if (target instanceof HTMLImageElement) target.toggleAttribute('data-missed', type === 'error')
  }
  for (const type of ['error', 'load']) document.addEventListener(type, mark, true)
  addEventListener('online', () => {
    for (const picture of document.querySelectorAll<HTMLImageElement>('img[data-missed]'))
      picture.setAttribute('src', picture.src)
  })
}
