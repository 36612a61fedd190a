/*
 * Opens the page that fits a video: `openVideo` chooses by content type and hands media on to
 * `openMedia`, which chooses again by `resourceType`. A type that neither of them knows opens
 * nothing and returns undefined.
 */
import { processEnv } from '@/process.env'
import type { VideoRecord } from '@/subjects/content/api'
import { open } from '@/utils/open'
import { webPage } from '@/utils/webAddress'

/** Streamed media open a web page, a live video or a cloud live stream. */
function openMedia({ resourceType, id, url, name, imgUrl, streamMediaId }: VideoRecord) {
  if (resourceType === '1') return open(webPage(url, { name, imgUrl }))
  if (resourceType === '2')
    return open('/pages/scenicPKG/liveDetail/main', {
      url: `${processEnv.SCENIC_API}/stream-media/queryForDetail`,
      id,
    })
  // A missing or empty stream id falls back on the record's own id.
  if (resourceType === '3')
    return open('/pages/scenicPKG/cloudLive/main', { id: streamMediaId || id })
}

export function openVideo(video: VideoRecord, dataType?: string) {
  if (dataType === 'video') return open('/pages/indexPKG/videoDetail/main', { id: video.id })
  if (dataType === 'ugcvideo') return open('/pages/ugcPKG/shortVideo/main', { id: video.id })
  if (dataType === 'media') return openMedia(video)
}
