import type { CSSProperties } from 'vue'
import type { WidgetStyles } from './widgets'

/** Points of the page designer's 375-point screen as a share of the screen's width. */
export const $unit = (length: number | string | undefined) => `${(100 * Number(length)) / 375}vw`

/** Translates the settings that a box reads, in their order, so that the later of two holds. */
const translate =
  (properties: Partial<Record<keyof WidgetStyles, (keyof CSSProperties)[]>>) =>
  (styles: WidgetStyles | null | undefined) => {
    const style: Record<string, string> = {}
    for (const [key, value] of Object.entries(styles ?? {})) {
      for (const property of properties[key as keyof WidgetStyles] ?? [])
        style[property] = property === 'background' ? String(value) : $unit(value)
    }
    return style as CSSProperties
  }

/** The outer box of a widget. */
export const $wrapStyle = translate({
  fontSize: ['fontSize'],
  width: ['width'],
  height: ['height'],
  pagePadding: ['paddingLeft', 'paddingRight'],
})

/** The box inside it. */
export const $cmpStyle = translate({
  cmpUpperPadding: ['paddingTop'],
  cmpLowerPadding: ['paddingBottom'],
  negativeMarginBottom: ['paddingBottom'],
  cmpRadius: ['borderRadius'],
  cmpUpperRadius: ['borderTopLeftRadius', 'borderTopRightRadius'],
  cmpLowerRadius: ['borderBottomLeftRadius', 'borderBottomRightRadius'],
  cmpBackground: ['background'],
})
