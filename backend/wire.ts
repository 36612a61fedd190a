// What the services write and read is as unlike the app's wishes as they leave it open.
import type { Service } from '../src/utils/endpoint'

/** These say ids as numbers, and the others the same ids as texts. */
const NUMBERING: Service[] = ['BASE_URL', 'MEMBERS', 'LUCKY']

const isId = (name: string) => /(^id|(?<![Tt]ype|area)Id|_id|createUser|create_user)$/.test(name)

const isRow = (value: unknown) =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Where nothing is there, a reply says null, also after the last row of a list. */
export const write = (reply: unknown, service: Service) =>
  JSON.stringify(reply, (name, value) => {
    if (Array.isArray(value) && isRow(value[0])) return [...value, null]
    const isNumber = NUMBERING.includes(service) && isId(name)
    return isNumber && /^[1-9]\d{0,14}$/.test(value) ? Number(value) : (value ?? null)
  })

/** The sample itself and its tests know ids as texts only. */
export const read = (text: string) =>
  JSON.parse(text, (name, value) => {
    if (typeof value === 'number' && isId(name)) return String(value)
    return Array.isArray(value) && /ids$/i.test(name) ? value.map(String) : value
  })
