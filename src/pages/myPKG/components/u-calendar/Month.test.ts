import { expect, test, vi } from 'vitest'
import { mount, settled } from '../../../../../tests/mount'
import Month from './Month.vue'

test('a day that is carried into a shorter month becomes its last', async () => {
  const onChange = vi.fn()
  const bounds = { minDate: '2027-01-01', maxDate: '2027-06-30' }
  const { element } = mount(Month, {
    ...bounds,
    defaultDate: ['2027-01-31'],
    isChange: true,
    onChange,
  })
  await settled()
  ;[...element.querySelectorAll<HTMLElement>('.van-calendar__header-action')].at(-1)?.click()
  expect(onChange).toHaveBeenCalledExactlyOnceWith(['2027-02-28'])
})
