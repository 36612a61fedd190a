export const escaped = (text: string) =>
  text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`)

const FONT =
  'font-family="system-ui,PingFang SC,Noto Sans CJK SC,Microsoft YaHei,sans-serif" fill="#fff"'

const numbers = (text: string | null) => (text ?? '').split(/[x,]/).map(Number)

/**
 * A picture with words on it, as operators prepare them for banners: a title, a line below it, and
 * place names where a map needs them. All come from the query of its address.
 */
export function poster(picture: string, query: URLSearchParams): string {
  const [w = 0, h = 0] = numbers(query.get('size'))
  if (!(w > 0 && w <= 1000 && h > 0 && h <= 2000)) return picture
  const title = escaped(query.get('title') ?? '')
  const info = escaped(query.get('info') ?? '')
  // Small pictures carry smaller words.
  const size = Math.min(22, Math.max(14, w / 13))
  const small = Math.max(10.5, size * 0.62)
  const foot = h - (info ? size * 0.75 + small * 1.5 : size * 0.9)
  const words =
    title &&
    `<defs><linearGradient id="shade" x2="0" y2="1"><stop offset=".4" stop-color="#0b2a38" stop-opacity="0"/><stop offset=".72" stop-color="#0b2a38" stop-opacity=".36"/><stop offset="1" stop-color="#0b2a38" stop-opacity=".66"/></linearGradient></defs><rect width="${w}" height="${h}" fill="url(#shade)"/>` +
      `<text x="${size * 0.75}" y="${foot}" font-size="${size}" font-weight="700" ${FONT}>${title}</text>` +
      `<text x="${size * 0.75}" y="${foot + small * 1.5}" font-size="${small}" opacity=".88" ${FONT}>${info}</text>`
  const pins = query.getAll('pin').map((pin) => {
    const [x = 0, y = 0] = numbers(pin)
    const name = escaped(pin.split(',')[2] ?? '')
    const half = name.length * 6 + 8
    return (
      `<g transform="translate(${x || 0} ${y || 0})"><path d="M0 0l-5-7h10z" fill="#15607a"/><rect x="${-half}" y="-27" width="${half * 2}" height="21" rx="10.5" fill="#15607a"/>` +
      `<text y="-12.5" font-size="12" font-weight="600" text-anchor="middle" ${FONT}>${name}</text></g>`
    )
  })
  const filled = picture
    .replace(/ width="\d+" height="\d+"/, ` width="${w}" height="${h}"`)
    .replace(/preserveAspectRatio="[^"]*"/, 'preserveAspectRatio="xMidYMid slice"')
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${w * 2}" height="${h * 2}" viewBox="0 0 ${w} ${h}">${filled}${words}${pins.join('')}</svg>`
}
