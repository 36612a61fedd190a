/*
 * Answers with one package by its id, or with a page of the packages whose name contains the
 * search text.
 */
import { packageDetail, packagePage } from '../../src/subjects/productGroups/api'
import { answer, paged } from '../service'
import { packageOf } from '../state/packages'
import { packages } from '../world/packages'

export default [
  answer(packageDetail, ({ id }) => packageOf(id)),
  answer(packagePage, ({ name: text = '', ...page }) => {
    // Filtering comes before paging, so pages are cut from the matches alone.
    const { records, total } = paged(
      packages.filter(({ name }) => name.includes(text)),
      page,
    )
    // The list names two fields differently from the stored package: id becomes productGroupId and
    // coverUrl becomes productCoverUrl.
    const list = records.map(({ id, name, coverUrl, currentPrice }) => ({
      productGroupId: id,
      name,
      productCoverUrl: coverUrl,
      currentPrice,
    }))
    return { list, total }
  }),
]
