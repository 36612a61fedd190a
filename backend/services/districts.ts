/*
 * Answers the district list and a district's detail from fixed data, filtering the list by area
 * prefix.
 */
import { districtDetail, districtPage } from '../../src/subjects/districts/api'
import { answer, paged } from '../service'
import { districts } from '../world/districts'
import { areaPrefix } from './lists'

export default [
  answer(districtPage, ({ areaCode = '', ...page }) => {
    const found = districts.filter((one) => one.areaCode.startsWith(areaPrefix(areaCode)))
    // pageTotal counts all the matching districts, not pages.
    return { records: paged(found, page).records, pageTotal: found.length }
  }),
  answer(districtDetail, ({ id }) => districts.find((one) => one.id === id)),
]
