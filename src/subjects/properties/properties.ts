import { parseJson } from '@/platform/query'
import { ask } from '@/utils/ask'
import { propertyValue } from './api'
import { type PropertyKey, readProperty } from './readers'

/** A server property; undefined, or an empty list, where it is not set or cannot be read. */
export const getProperty = async <Key extends PropertyKey>(k: Key) =>
  readProperty[k](parseJson(await ask(propertyValue, { k }))) as ReturnType<
    (typeof readProperty)[Key]
  >
