/** The length of a spot's segment. */
const SECONDS = 4

/** An HLS stream that never ends: a window that slides over one segment, played again and again. */
export function livePlaylist(spotId: string) {
  const first = Math.floor(process.uptime() / SECONDS)
  return [
    '#EXTM3U',
    '#EXT-X-VERSION:3',
    `#EXT-X-TARGETDURATION:${SECONDS}`,
    `#EXT-X-MEDIA-SEQUENCE:${first}`,
    `#EXT-X-DISCONTINUITY-SEQUENCE:${first}`,
    Array.from(
      { length: 6 },
      (_, index) => `#EXTINF:${SECONDS},\n${spotId}.m2ts?${first + index}\n`,
    ).join('#EXT-X-DISCONTINUITY\n'),
  ].join('\n')
}
