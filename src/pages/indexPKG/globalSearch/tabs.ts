/** What the search looks for: the kinds of record and, within them, the subtypes. */
export interface SearchTab {
  label: string
  value: string
  srcTypeList: readonly string[]
  subTypeList: readonly (string | number)[]
}

const tab = (
  label: string,
  value: string,
  srcTypeList: SearchTab['srcTypeList'] = [],
  subTypeList: SearchTab['subTypeList'] = [],
): SearchTab => ({ label, value, srcTypeList, subTypeList })

export const tabs = [
  tab('全部', ''),
  tab('景点', 'scenic', ['scenic'], ['01']),
  tab('门票', 'ticket', ['product'], [1]),
  tab('攻略', 'strategy', ['strategy']),
  tab('场馆', 'venue', ['scenic'], ['02', '03']),
  tab('乡村', 'rural', ['scenic'], ['04']),
  tab('酒店民宿', 'hotel', ['hotel'], [4]),
] as const
