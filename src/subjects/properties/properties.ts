import { parseJson } from '@/platform/query'
import { ask } from '@/utils/ask'
import { type Properties, propertyValue } from './api'

/** A server property; undefined where it is not set or cannot be read. */
export const getProperty = async <Key extends keyof Properties>(k: Key) =>
  parseJson<Properties[Key]>(await ask(propertyValue, { k }))
