/** A large file may take any time; only a transfer that stands still for this long is given up. */
const PATIENCE = 60_000

function watchProgress(giveUp: () => void) {
  let timer = setTimeout(giveUp, PATIENCE)
  const end = () => clearTimeout(timer)
  const moved = () => {
    end()
    timer = setTimeout(giveUp, PATIENCE)
  }
  return { moved, end }
}

export interface UploadOptions {
  /** Told the whole percent that has been sent. */
  onProgress?: (percent: number) => void
  /** Gives the upload up. */
  signal?: AbortSignal
}

/** Posts a form with files. Like `fetch`, it rejects only where no reply came. */
export const postForm = (
  address: string,
  form: FormData,
  headers: Record<string, string>,
  { onProgress, signal }: UploadOptions = {},
) =>
  new Promise<Response>((resolve, reject) => {
    if (signal?.aborted) throw signal.reason
    const request = new XMLHttpRequest()
    request.open('POST', address)
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    const abort = () => request.abort()
    const watch = watchProgress(abort)
    signal?.addEventListener('abort', abort)
    request.upload.onprogress = ({ loaded, total }) => {
      watch.moved()
      if (total) onProgress?.(Math.floor((100 * loaded) / total))
    }
    request.onloadend = () => {
      watch.end()
      signal?.removeEventListener('abort', abort)
      const { status, responseText } = request
      if (status) resolve(new Response(responseText || null, { status }))
      else reject(new Error('upload broken off'))
    }
    request.send(form)
  })

/**
 * Hands a file to the phone's own downloader, also from a host that lets no page read its files;
 * answers whether one came. What comes in its place, such as an error, does not show.
 */
export const downloadByPhone = (address: string) =>
  new Promise<boolean>((resolve) => {
    const frame = document.createElement('iframe')
    frame.hidden = true
    frame.src = address
    // Only a page is ever loaded, and no file.
    frame.onload = () => resolve(false)
    setTimeout(resolve, 5000, true)
    setTimeout(() => frame.remove(), PATIENCE)
    document.body.append(frame)
  })

/** Downloads a file and reports the bytes received so far. */
export async function downloadFile(address: string, onProgress?: (received: number) => void) {
  const download = new AbortController()
  const watch = watchProgress(() => download.abort())
  try {
    const reply = await fetch(address, { signal: download.signal })
    if (/^https:/i.test(address) && !reply.url.startsWith('https:'))
      throw new Error('led away from https')
    if (reply.status !== 200 || !reply.body) throw new Error(`download failed: ${reply.status}`)
    const parts: BlobPart[] = []
    let received = 0
    for (const reader = reply.body.getReader(); ; ) {
      watch.moved()
      const { done, value } = await reader.read()
      if (done) break
      parts.push(value)
      received += value.length
      onProgress?.(received)
    }
    return new Blob(parts, { type: reply.headers.get('content-type') ?? '' })
  } finally {
    watch.end()
  }
}
