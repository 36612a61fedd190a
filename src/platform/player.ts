/** Sound and moving pictures. */

// One thing sounds at a time: what starts pauses whatever played before. Play events do not bubble,
// but they can be caught on their way down.
document.addEventListener(
  'play',
  ({ target }) => {
    const started = target as HTMLMediaElement
    if (started.muted) return
    for (const other of document.querySelectorAll<HTMLMediaElement>('audio, video'))
      if (other !== started && !other.muted) other.pause()
  },
  true,
)

/** An audio element that tells when it starts and when it stops for whatever reason. */
export function createAudio(onChange: (playing: boolean) => void): HTMLAudioElement {
  const audio = document.createElement('audio')
  audio.addEventListener('play', () => onChange(true))
  for (const type of ['pause', 'error']) audio.addEventListener(type, () => onChange(false))
  document.body.append(audio)
  return audio
}

/** Ends the download and frees the decoder, which a removed element would keep for a while. */
export function releaseVideo(video: HTMLVideoElement) {
  video.removeAttribute('src')
  video.load()
}

/** False only where the browser wants a touch first; other failures come as "error". */
function play(video: HTMLVideoElement, muted: boolean) {
  video.muted = muted
  return video.play().then(
    () => true,
    (refusal: DOMException) => refusal.name !== 'NotAllowedError',
  )
}

/** Answers whether it plays: a phone that saves power starts nothing by itself. */
export const playMuted = (video: HTMLVideoElement) => play(video, true)

/** Answers whether it sounds; where the browser refuses that, it plays on muted. */
export async function playAloud(video: HTMLVideoElement) {
  if (await play(video, false)) return true
  await playMuted(video)
  return false
}

type Close = () => void

/** Connects an address with a video element; live formats bring their own reader. */
async function connect(video: HTMLVideoElement, address: string): Promise<Close> {
  const { pathname } = new URL(address, location.href)
  const fail = () => video.dispatchEvent(new Event('error'))

  if (/\.m3u8$/i.test(pathname) && !video.canPlayType('application/vnd.apple.mpegurl')) {
    const { default: Hls } = await import('hls.js/light')
    const hls = new Hls()
    hls.on(Hls.Events.ERROR, (_, { fatal }) => fatal && fail())
    hls.loadSource(address)
    hls.attachMedia(video)
    return () => hls.destroy()
  }
  if (/\.flv$/i.test(pathname)) {
    const { default: mpegts } = await import('mpegts.js')
    const flv = mpegts.createPlayer({ type: 'flv', url: address, isLive: true })
    flv.on(mpegts.Events.ERROR, fail)
    flv.attachMediaElement(video)
    flv.load()
    return () => flv.destroy()
  }
  video.src = address
  return () => releaseVideo(video)
}

/** Plays an address in a video element, which reports failures as "error". Answers what ends it. */
export function playVideo(video: HTMLVideoElement, address: string): Close {
  const connected = connect(video, address)
  connected.then(
    // A browser that wants a tap first shows its own play button.
    () => video.play().catch(() => {}),
    () => video.dispatchEvent(new Event('error')),
  )
  return () => void connected.then((close) => close()).catch(() => {})
}

/** Where the phone lets an app do that; most allow it in full screen only. */
export const lockOrientation = (orientation: 'landscape-primary' | 'portrait-primary') => {
  const { lock } = (screen.orientation ?? {}) as { lock?: (to: string) => Promise<void> }
  lock?.call(screen.orientation, orientation).catch(() => {})
}

export const isFullScreen = () => Boolean(document.fullscreenElement)

export function enterFullScreen(video: HTMLVideoElement | null) {
  if (video?.requestFullscreen) video.requestFullscreen().catch(() => {})
  else (video as { webkitEnterFullscreen?: () => void } | null)?.webkitEnterFullscreen?.()
}

export const leaveFullScreen = async (video: HTMLVideoElement | null) => {
  if (isFullScreen()) await document.exitFullscreen().catch(() => {})
  // Phones that give full screen to their own player only.
  else (video as { webkitExitFullscreen?: () => void } | null)?.webkitExitFullscreen?.()
}
