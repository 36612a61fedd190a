// Directives that put right what the kit's controls tell a screen reader.

function setAll(root: Element, selector: string, name: string, value: string) {
  for (const element of root.querySelectorAll(selector)) element.setAttribute(name, value)
}

/** A picker's wheel is a group of buttons, and no list. */
export const vWheels = (picker: Element) => setAll(picker, 'ul', 'role', 'group')

/** A calendar's days stand in a row of their month. It has to draw all its months at once. */
export function vDays(calendar: Element) {
  setAll(calendar, '.van-calendar__month', 'role', 'grid')
  setAll(calendar, '.van-calendar__days', 'role', 'row')
  // The kit uses a day's element again for another day.
  setAll(calendar, '.van-calendar__day[aria-disabled]', 'aria-disabled', 'false')
  setAll(calendar, '.van-calendar__day--disabled', 'aria-disabled', 'true')
}

/** Names a slider's handles, from the left. */
export function vHandles(slider: Element, { value: names }: { value: readonly string[] }) {
  for (const [index, handle] of slider.querySelectorAll('[role=slider]').entries())
    handle.setAttribute('aria-label', names[index])
}
