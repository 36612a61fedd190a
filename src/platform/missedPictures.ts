/** How long a picture that did not come is left alone at first, in ms; then twice as long, and so on. */
const PAUSE = 1000
/** They take an hour. */
const MOST_TRIES = 12

/** By the address as it was written: what is being edited stays the same. */
const askAgain = (picture: HTMLImageElement) =>
  picture.setAttribute('src', picture.getAttribute('src') ?? '')

/** Marks a picture, so that the styles can hide the browser's broken glyph, and has it come later. */
function miss(picture: HTMLImageElement) {
  const tries = Number(picture.dataset.missed ?? 0)
  picture.dataset.missed = String(tries + 1)
  if (tries === MOST_TRIES) return
  setTimeout(
    () => {
      if (picture.isConnected && picture.dataset.missed) askAgain(picture)
    },
    PAUSE * 2 ** tries,
  )
}

/** Asks again for each picture that did not arrive: after pauses, and when the network returns. */
export function watchPictures() {
  const follow = (type: string, change: (picture: HTMLImageElement) => void) =>
    document.addEventListener(
      type,
      ({ target }) => target instanceof HTMLImageElement && change(target),
      true,
    )
  follow('error', miss)
  follow('load', (picture) => picture.removeAttribute('data-missed'))
  addEventListener('online', () => {
    for (const picture of document.querySelectorAll<HTMLImageElement>('img[data-missed]')) {
      picture.dataset.missed = '0'
      askAgain(picture)
    }
  })
}
