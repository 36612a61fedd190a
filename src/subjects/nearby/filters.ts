import { constants, type Option } from '@/utils/constants'

export interface FilterOption extends Option {
  areaCode?: string
}

export const ALL: FilterOption = { text: '全部', value: null }

/** The groups of the filter bar, in the order in which it shows them. */
const groups = {
  city: { title: '区域', options: undefined },
  hotel: { title: '类别', options: constants.KVTHotel },
  shop: { title: '类别', options: constants.shop },
  eat: { title: '类别', options: constants.eat },
  play: { title: '类别', options: constants.play },
  tour: { title: '类别', options: constants.tour },
  sort: { title: '排序', options: constants.sort },
}
export type FilterGroup = keyof typeof groups

/** The option chosen in each group; "全部" has the value null. */
export type FilterChoice = Partial<Record<FilterGroup, FilterOption>>

/** Whether a choice leaves places out, and does not only order them. */
export const narrows = ({ sort: _order, ...filters }: FilterChoice) =>
  Object.values(filters).some((option) => option?.value)

export const menusOf = (wanted: readonly FilterGroup[], areas: readonly FilterOption[]) =>
  (Object.keys(groups) as FilterGroup[])
    .filter((group) => wanted.includes(group))
    .map((group) => {
      const { title, options = areas } = groups[group]
      return { group, title, options: options as readonly FilterOption[] }
    })
