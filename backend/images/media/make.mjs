// Makes the pictures, films and music that have to be real files:
//   node backend/images/media/make.mjs [icons|films|live|music|shorts]
// It needs Chromium and ffmpeg.
import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { chromium } from '@playwright/test'
import { createServer } from 'vite'

const here = dirname(fileURLToPath(import.meta.url))
const root = join(here, '../../..')
const scratch = mkdtempSync(join(tmpdir(), 'media-'))
const wanted = process.argv[2]

// This has to come before the modules load: index.ts builds its media folder from the working
// directory and lists the folders "short" and "live" at once, so both must exist even when they
// are about to be filled.
process.chdir(root)
/**
 * Vite serves here only to load the TypeScript modules; in middleware mode it opens no port of its
 * own.
 */
const vite = await createServer({
  configFile: false,
  optimizeDeps: { noDiscovery: true },
  server: { middlewareMode: true },
})
const { drawingAt, scene } = await vite.ssrLoadModule('/backend/images/index.ts')
const { pictures } = await vite.ssrLoadModule('/backend/images/pictures.ts')
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM || '/usr/bin/chromium',
})
const page = await browser.newPage()

/** Draws a picture of the image host into a PNG. */
async function draw(path, file, width, height) {
  // The one page is shared, so drawings must be awaited one after another. The viewport is set to
  // the wanted size because the screenshot covers just that, and omitBackground keeps the clear
  // parts of a mark clear.
  const body = drawingAt(path)
  await page.setViewportSize({ width, height })
  await page.setContent(
    `<style>body{margin:0}svg{display:block;width:${width}px;height:${height}px}</style>${body}`,
  )
  mkdirSync(dirname(file), { recursive: true })
  await page.screenshot({ path: file, omitBackground: true })
}

async function icons() {
  for (const path of Object.keys(pictures).filter((path) => path.startsWith('/static/'))) {
    // The width follows from the viewBox: a drawing of 120 by 60 becomes 192 by 96 pixels. A
    // viewBox that does not start at 0 0 or holds fractions finds no match, and the destructuring
    // throws.
    const [, w, h] = drawingAt(path).match(/viewBox="0 0 (\d+) (\d+)"/)
    const high = 96
    await draw(path, join(root, 'public', path), Math.round((high * w) / h), high)
  }
  writeFileSync(join(root, 'public/static/logo.svg'), drawingAt('/login/logo.png'))
}

/** A slow flight over a few scenes that melt into each other. */
async function film(name, width, height, scenes) {
  const [seconds, melt, rate] = [4, 1, 24]
  const inputs = []
  const filters = []
  for (const [i, path] of scenes.entries()) {
    const file = join(scratch, `${name}-${i}.png`)
    // The still is three times as large as the film, so that the zoom crops from spare pixels and
    // moves in finer steps.
    await draw(path, file, width * 3, height * 3)
    inputs.push('-i', file)
    const frames = seconds * rate
    // Odd scenes drift from right to left and even ones from left to right, while the zoom grows
    // from 1.1 to 1.18 in both.
    const across = i % 2 ? `(1-on/${frames})` : `on/${frames}`
    filters.push(
      `[${i}]zoompan=z='1.1+0.08*on/${frames}':x='(iw-iw/zoom)*${across}':y='(ih-ih/zoom)*0.6':d=${frames}:s=${width}x${height}:fps=${rate},format=yuv420p[v${i}]`,
    )
  }
  // Each fade takes the result of the one before as its first input. With a single scene the loop
  // is skipped and v0 itself is mapped.
  let last = 'v0'
  for (let i = 1; i < scenes.length; i++) {
    // The offset counts in the time of the film joined so far. Scenes of 4 seconds that overlap by
    // 1 start their fades at 3 and 6, and three scenes last 10 seconds.
    filters.push(
      `[${last}][v${i}]xfade=transition=fade:duration=${melt}:offset=${i * (seconds - melt)}[x${i}]`,
    )
    last = `x${i}`
  }
  const file = join(here, `${name}.mp4`)
  execFileSync('ffmpeg', [
    ...['-v', 'error', '-y', ...inputs, '-filter_complex', filters.join(';'), '-map', `[${last}]`],
    ...['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '29', '-movflags', '+faststart', file],
  ])
}

/** One breath in and out over a scene, so that it loops, with a few bars of music. */
async function short(file, view, index) {
  const [seconds, rate, width, height] = [5, 20, 432, 864]
  const still = join(scratch, 'short.png')
  await draw(view, still, width * 3, height * 3)
  const frames = seconds * rate
  // The cosine brings the zoom from 1 at frame 0 to 1.1 at frame 50 and back to 1 at frame 100,
  // where the loop starts again.
  const zoom = `zoompan=z='1.05-0.05*cos(2*PI*on/${frames})':x='(iw-iw/zoom)/2':y='(ih-ih/zoom)/2':d=${frames}:s=${width}x${height}:fps=${rate},format=yuv420p`
  const tune = join(here, index % 2 ? 'stream.mp3' : 'courtyard.mp3')
  // The first -ss stands before the tune and so seeks in it: each film starts one second further
  // into its music than the film before. The fades at both ends keep the seam of the loop quiet.
  execFileSync('ffmpeg', [
    ...['-v', 'error', '-y', '-i', still, '-ss', String(index), '-i', tune, '-t', String(seconds)],
    ...['-vf', zoom, '-af', `afade=d=0.2,afade=out:st=${seconds - 0.6}:d=0.6`, '-ar', '16000'],
    ...['-c:v', 'libx264', '-preset', 'slow', '-crf', '32', '-b:a', '16k'],
    ...['-movflags', '+faststart', file],
  ])
}

async function shorts() {
  const { shortVideos } = await vite.ssrLoadModule('/backend/world/videos.ts')
  // A Map keeps the last value set for a key, so reversing the list lets the first video of a spot
  // decide its cover.
  const covers = new Map(shortVideos.toReversed().map(({ scenicId, cover }) => [scenicId, cover]))
  for (const [index, [spot, cover]] of [...covers].entries())
    await short(join(here, `short/${spot}.mp4`), cover.slice(cover.indexOf('/scene/')), index)
}

/** The one segment of each spot's live stream: a camera that swings over its view and back. */
async function live() {
  const { media } = await vite.ssrLoadModule('/backend/world/videos.ts')
  const { broadcasts } = await vite.ssrLoadModule('/backend/world/lives.ts')
  const streams = [...media, ...broadcasts].filter(({ url }) => url.endsWith('.m3u8'))
  const covers = new Map(streams.toReversed().map(({ scenicId, cover }) => [scenicId, cover]))
  const still = join(scratch, 'live.png')
  // The 96 frames at 24 a second last 4 seconds, which must equal SECONDS in livePlaylist.ts. The
  // view is at the left edge at frame 0, at the right at 48 and back at 96, so the repeated
  // segment joins up.
  const swing = `zoompan=z=1.08:x='(iw-iw/zoom)*(1-cos(2*PI*on/96))/2':y='(ih-ih/zoom)/2':d=96:s=640x360:fps=24,format=yuv420p`
  for (const [spot, cover] of covers) {
    await draw(cover.slice(cover.indexOf('/scene/')), still, 1920, 1080)
    // The ending .m2ts would make ffmpeg choose packets of 192 bytes; mode 0 keeps the plain
    // transport stream that HLS expects.
    execFileSync('ffmpeg', [
      ...['-v', 'error', '-y', '-i', still, '-vf', swing],
      ...['-c:v', 'libx264', '-crf', '30', '-bf', '0', '-f', 'mpegts', '-mpegts_m2ts_mode', '0'],
      join(here, `live/${spot}.m2ts`),
    ])
  }
}

/** Plucked strings over a soft bass, in the five tones of the old scales. */
function music(name, seed, tempo, seconds, root) {
  const rate = 32000
  // Every voice adds into this one buffer. The echoes at the end walk it backwards, so that a
  // sample picks up an earlier one which the same pass has not changed yet; forwards, each echo
  // would echo again.
  const sound = new Float32Array(rate * seconds)
  let state = seed
  // A seeded generator from 0 up to, but not including, 1 gives the same tune on every run. Notes
  // and string noise share it, so one more draw changes all that follows.
  const chance = () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 2 ** 32
  }
  // Steps count through the five tones and may be negative: step 5 is an octave above the root,
  // and step -2 is the fourth tone one octave down, 7 - 12 = -5 semitones.
  const tone = (step) =>
    root * 2 ** (([0, 2, 4, 7, 9][((step % 5) + 5) % 5] + 12 * Math.floor(step / 5)) / 12)

  const pluck = (at, pitch, loud, fall) => {
    // The string is a ring of noise as long as one wave. Reading it round and round, while each
    // sample is averaged with its neighbour, turns the noise into a tone that dies away; a smaller
    // fall ends it sooner.
    const length = Math.round(rate / pitch)
    const string = Float32Array.from({ length }, () => chance() * 2 - 1)
    // a soft finger: smooth the first push
    for (let pass = 0; pass < 5; pass++)
      for (let i = 0; i < length; i++) string[i] = (string[i] + string[(i + 1) % length]) / 2
    const voice = new Float32Array(rate * 4)
    for (let i = 0; i < voice.length; i++) {
      const k = i % length
      voice[i] = string[k] * loud * Math.min(1, i / 60)
      string[k] = ((string[k] + string[(k + 1) % length]) / 2) * fall
    }
    // the string is a whole number of samples long: play it a little faster or slower to be in tune
    const speed = (pitch * (length + 0.5)) / rate
    const start = Math.round(at * rate)
    for (let i = 0; i * speed < voice.length - 1 && start + i < sound.length; i++) {
      const k = Math.floor(i * speed)
      sound[start + i] += voice[k] + (voice[k + 1] - voice[k]) * (i * speed - k)
    }
  }
  const hum = (at, pitch, long, loud) => {
    const start = Math.round(at * rate)
    for (let i = 0; i < long * rate && start + i < sound.length; i++) {
      const t = i / rate
      // The swell starts and ends at zero, so a hum sets in without a click. Callers let it last
      // five beats, one beat into the next bar.
      const swell = Math.sin((Math.PI * t) / long) ** 2
      sound[start + i] +=
        loud * swell * (Math.sin(6.283 * pitch * t) + 0.4 * Math.sin(6.283 * pitch * 2.003 * t))
    }
  }

  const beat = 60 / tempo
  let step = 5
  // No bar starts in the last five seconds, which leaves the strings time to fade. Both tunes get
  // eight bars this way, twice through the four bass tones.
  for (let bar = 0; bar * 4 * beat < seconds - 5; bar++) {
    const at = bar * 4 * beat
    const base = [0, 3, 1, 4][bar % 4]
    hum(at, tone(base - 5), 5 * beat, 0.05)
    pluck(at, tone(base), 0.5, 0.998)
    pluck(at + 2 * beat, tone(base + 2), 0.3, 0.998)
    for (const on of [0, 1, 1.5, 2, 3, 3.5]) {
      if (chance() < 0.25) continue
      // The melody wanders by at most two steps a note and is held between 4 and 13, above the
      // bass.
      step = Math.max(4, Math.min(13, step + Math.round(chance() * 4 - 2)))
      pluck(at + on * beat, tone(step), 0.55 + chance() * 0.25, 0.9965)
    }
  }
  // a little room
  for (const [delay, share] of [
    [0.11, 0.22],
    [0.23, 0.16],
    [0.37, 0.1],
  ])
    for (let i = sound.length - 1; i >= delay * rate; i--)
      sound[i] += sound[i - Math.round(delay * rate)] * share

  const peak = sound.reduce((max, value) => Math.max(max, Math.abs(value)), 0)
  const pcm = Buffer.alloc(sound.length * 2)
  sound.forEach((value, i) => {
    const fade = Math.min(1, (sound.length - i) / (rate * 3))
    // The loudest sample is scaled to 26000, below the 32767 that 16 bits can hold, and the last
    // three seconds fade out.
    pcm.writeInt16LE(Math.round((value / peak) * fade * 26000), i * 2)
  })
  const raw = join(scratch, `${name}.pcm`)
  writeFileSync(raw, pcm)
  execFileSync('ffmpeg', [
    ...['-v', 'error', '-y', '-f', 's16le', '-ar', String(rate), '-ac', '1', '-i', raw],
    ...['-c:a', 'libmp3lame', '-b:a', '48k', join(here, `${name}.mp3`)],
  ])
}

// Music comes before the shorts, because those read the finished mp3 files.
try {
  if (!wanted || wanted === 'icons') await icons()
  if (!wanted || wanted === 'films') {
    await film('mountains', 640, 360, [
      '/scene/scenic/wide-dawn/15.webp',
      '/scene/scenic/wide-day/9.webp',
      '/scene/scenic/wide-dusk/3.webp',
    ])
    await film(
      'coast',
      640,
      360,
      ['dawn', 'day', 'dusk'].map((time) =>
        scene('scenic', time, { wide: true, time, subject: 'coast' }),
      ),
    )
    await film('village', 640, 360, [
      '/scene/village/wide-day/4.webp',
      '/scene/village/wide-day/7.webp',
      '/scene/village/wide-dusk/12.webp',
    ])
    await film('festival', 360, 640, [
      '/scene/advert/dusk/1.webp',
      '/scene/activity/tall-night/2.webp',
      '/scene/activity/tall-night/7.webp',
    ])
  }
  if (!wanted || wanted === 'live') await live()
  if (!wanted || wanted === 'music') {
    music('stream', 7, 66, 32, 196)
    music('courtyard', 21, 84, 26, 220)
  }
  if (!wanted || wanted === 'shorts') await shorts()
} finally {
  // A failing ffmpeg throws, so the cleaning up stands in finally; an open browser or Vite server
  // would keep the process alive.
  rmSync(scratch, { recursive: true })
  await browser.close()
  await vite.close()
}
