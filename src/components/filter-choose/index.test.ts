/*
 * Checks that the filter bar collects choices from its menus and reports them together only on
 * confirm, and that each menu's title follows the value chosen in it.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { useMainStore } from '@/store/main'
import type { City } from '@/subjects/cities/api'
import { mount } from '../../../tests/mount'
import FilterChoose from './index.vue'

// With `useCities` stubbed, cities come only from the props or from what a test puts into the
// store.
vi.mock('@/utils/cities', () => ({ useCities() {} }))

const labels = [
  { label: '亲子', value: '7' },
  { label: '夜游', value: '8' },
]

test('a choice shows at once and is reported with those of all other menus on confirm', async () => {
  const onFilterChange = vi.fn()
  const { element, button, props } = mount(FilterChoose, {
    isLabel: true,
    labelList: labels,
    pickCitys: [{ name: '云溪市', areaCode: '990100' }],
    areaVal: '',
    onFilterChange,
  })
  // Each tap waits for a render, because the button that the next tap looks for may appear or get
  // its text only then.
  const tap = async (name: string) => {
    button(name)?.click()
    await nextTick()
  }
  await tap('地区')
  await tap('云溪市')
  // The title of the menu now, and the chip below it.
  await tap('标签')
  await tap('夜游')
  expect(onFilterChange).not.toHaveBeenCalled()
  await tap('确定')
  // The area is reported too, although its menu was left for the next one without a confirm.
  expect(onFilterChange).toHaveBeenLastCalledWith({ areaValue: '990100', labelValue: '8' })
  expect(element.querySelector('[aria-expanded="true"]')).toBeNull()

  // The title now reads "夜游", so this tap opens the label menu again. The reset then empties the
  // label alone; the area keeps 990100.
  await tap('夜游')
  await tap('重置')
  await tap('确定')
  expect(onFilterChange).toHaveBeenLastCalledWith({ areaValue: '990100', labelValue: '' })

  // No city in `pickCitys` has this code, so the title goes back to the menu's general name.
  props.areaVal = '990200'
  await nextTick()
  expect(button('地区')).toBeDefined()
})

test('the titles name what is chosen, also where the codes differ in kind', async () => {
  const { element, props } = mount(FilterChoose, {
    isAll: true,
    areaVal: '000000',
    isLevel: true,
    levelVal: null as string | null,
    isClass: true,
    classText: '游玩天数',
    classVal: 3,
    classList: [{ label: '3天', value: 3 }],
    isSort: true,
    sortVal: 1,
  })
  useMainStore().setCityList([{ name: '云溪市', areaCode: '990100' } as City])
  const titles = () =>
    [...element.querySelectorAll('[aria-expanded]')].map(({ textContent }) => textContent?.trim())
  await nextTick()
  // A level of null means that nothing is chosen and leaves the menu its own name; the empty text
  // set below counts as the choice "全部".
  expect(titles()).toEqual(['全部', '景区等级', '3天', '默认'])
  props.levelVal = ''
  await nextTick()
  expect(titles()[1]).toBe('全部')
})
