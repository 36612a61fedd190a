import { createRequire } from 'node:module'
import { join } from 'node:path'

interface IconSet {
  icons: Record<string, { body: string }>
  aliases?: Record<string, { parent: string }>
}

let loaded: IconSet | undefined

/** The drawing of an icon on a ground of 256 by 256, in `currentColor`; null for an unknown name. */
export function iconBody(name: string): string | null {
  loaded ??= createRequire(join(process.cwd(), 'package.json'))('@iconify-json/ph/icons.json')
  const { icons, aliases } = loaded as IconSet
  const parent = Object.hasOwn(aliases ?? {}, name) ? aliases?.[name]?.parent : name
  return parent && Object.hasOwn(icons, parent) ? (icons[parent]?.body ?? null) : null
}

const svg = (inner: string, more = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 256 256"${more}>${inner}</svg>`

/** A plain icon. */
export function icon(name: string, color: string): string | null {
  const body = iconBody(name)
  return body && svg(body, ` color="${color}"`)
}

/** An icon on a round ground of one colour. */
export function disc(name: string, color: string, ground: string, opacity = 1): string | null {
  const body = iconBody(name)
  return (
    body &&
    svg(
      `<circle cx="128" cy="128" r="126" fill="${ground}" fill-opacity="${opacity}"/><g transform="translate(58 58)scale(.547)">${body}</g>`,
      ` color="${color}"`,
    )
  )
}

/** A white icon on a soft tile that shades from one colour into another, for menus. */
export function tile(name: string, from: string, to: string): string | null {
  const body = iconBody(name)
  return (
    body &&
    svg(
      `<defs><linearGradient id="a" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>` +
        '<path d="M128 6C222 6 250 34 250 128S222 250 128 250 6 222 6 128 34 6 128 6z" fill="url(#a)"/>' +
        '<path d="M128 6C222 6 250 34 250 128Q190 96 128 118T6 128C6 34 34 6 128 6z" fill="#fff" opacity=".13"/>' +
        `<g transform="translate(54 54)scale(.578)">${body}</g>`,
      ' color="#fff"',
    )
  )
}

/** A white icon on a medal with a golden rim and ribbons. */
export function medal(name: string, from: string, to: string): string | null {
  const body = iconBody(name)
  return (
    body &&
    svg(
      `<defs><linearGradient id="a" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>` +
        `<path d="M84 160 56 236l34-8 20 24 18-62 18 62 20-24 34 8-28-76z" fill="${to}"/>` +
        '<circle cx="128" cy="108" r="90" fill="#e9bd6a" stroke="#e9bd6a" stroke-width="18" stroke-dasharray="0 23.562" stroke-linecap="round"/>' +
        '<circle cx="128" cy="108" r="78" fill="url(#a)" stroke="#fff3d6" stroke-width="6"/>' +
        `<g transform="translate(80 60)scale(.375)">${body}</g>`,
      ' color="#fff"',
    )
  )
}
