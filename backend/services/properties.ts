/*
 * Answers with configuration values: single properties computed for an area and sent as JSON text,
 * and shop settings picked by name.
 */
import { propertyValue, propValues } from '../../src/subjects/properties/api'
import type { PropertyKey } from '../../src/subjects/properties/readers'
import { answer } from '../service'
import { properties, shopSettings } from '../world/properties'

/**
 * The own-key check keeps inherited names such as toString from being called, so they give null
 * like unknown keys.
 */
export default [
  answer(propertyValue, ({ k, areaCode }) =>
    Object.hasOwn(properties, k) ? JSON.stringify(properties[k as PropertyKey](areaCode)) : null,
  ),
  answer(propValues, ({ propNames }) =>
    Object.entries(shopSettings)
      .filter(([propName]) => propNames.includes(propName))
      .map(([propName, propValue]) => ({ propName, propValue })),
  ),
]
