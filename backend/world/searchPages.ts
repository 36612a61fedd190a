/**
 * Turns a configuration type into the title, filter bar and label type of a typed search page. The
 * menus of a page stand in one string, parted by spaces, which the lookup splits into filter items
 * in the order written, so that order is part of the data.
 */
interface SearchPage {
  title: string
  /** Menus of the page's filter bar. */
  menus: string
  labelType?: string
}

/** What the typed search pages offer, by configuration type. */
const pages: Record<string, SearchPage> = {
  scenic: { title: '景区', menus: 'type areaCode level distance' },
  sctycg: { title: '体育场馆', menus: 'type areaCode distance' },
  scwhcg: { title: '文化场馆', menus: 'type areaCode distance' },
  scxczy: { title: '乡村资源', menus: 'type areaCode distance' },
  scwq: { title: '温泉', menus: 'type areaCode distance' },
  strategy: { title: '攻略游记', menus: 'type areaCode' },
  culture: { title: '文化', menus: 'type areaCode' },
  delicacies: { title: '品美食', menus: 'type areaCode' },
  news: { title: '文旅资讯', menus: 'type areaCode' },
  travel: { title: '旅行社', menus: 'areaCode distance' },
  business: { title: '餐饮商家', menus: 'type areaCode distance' },
  recreation: { title: '娱乐场所', menus: 'type areaCode distance' },
  mall: { title: '购物场所', menus: 'type areaCode distance' },
  revolution: {
    title: '革命文物',
    menus: 'level type areaCode distance',
    labelType: 'revolution',
  },
  tour: { title: '自助游', menus: 'type days areaCode distance' },
}

export const searchPagesOf = (type: unknown) => {
  // Object.hasOwn keeps a type such as "toString" from finding what objects inherit. An unknown or
  // missing type gives an empty list, not an error.
  const page = Object.hasOwn(pages, String(type)) && pages[String(type)]
  if (!page) return []
  const { title, menus, labelType = '' } = page
  const filterItems = menus.split(' ').map((key) => ({ key, checked: true }))
  return [{ title, filterItems, labelIds: [], labelType }]
}
