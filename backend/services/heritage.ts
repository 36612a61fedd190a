/*
 * Answers the calls about heritage projects, their inheritors, news and products. Projects and
 * inheritors share one set of answers, built by register, which filters with fits and then sorts
 * and pages. The remaining calls read their lists directly, and products go through the common
 * list of goods.
 */
import {
  heritageClasses,
  heritageLevels,
  heritageNews,
  heritageNewsDetail,
  heritageProducts,
  inheritorCalls,
  inheritorList,
  projectCalls,
  type RegisterCalls,
  type RegisterQuery,
} from '../../src/subjects/heritage/api'
import { answer, paged } from '../service'
import { world } from '../world'
import { heritageArticles, inheritors, levels, projects } from '../world/heritage'
import { listOf, orders } from './lists'

type Row = (typeof projects)[number] | (typeof inheritors)[number]

/**
 * A field that is not set falls back to the row's own value and so matches. Chosen classes and
 * areas must all apply: with two area codes, a row has to belong to both.
 */
function fits(row: Row, query: RegisterQuery) {
  // The inheritor field tells the two kinds of row apart, as they keep batch and type under
  // different names.
  const [batch, classes] =
    'inheritor' in row
      ? [row.inheritorBatch, row.inheritorType]
      : [row.projectBatch, row.projectType]
  return (
    row.name.includes((query.projectName ?? query.key ?? '').trim()) &&
    row.level.id === String(query.projectLevel || query.inheritorLevel || row.level.id) &&
    batch === (query.projectBatch || query.inheritorBatch || batch) &&
    (query.projectType ?? query.inheritorType ?? []).every((name) => classes.includes(name)) &&
    query.belongArecode.every((code) => row.areas.some(({ areaCode }) => areaCode === code))
  )
}

/**
 * Level ids are compared as text, not as numbers.
 */
const byLevel = (a: Row, b: Row) => a.level.id.localeCompare(b.level.id)

/**
 * NoInfer lets the calls alone decide T, so the rows are checked against it. Sorting happens on
 * the filtered copy and leaves the shared rows in place. Areas are listed once for each code.
 */
const register = <T>(calls: RegisterCalls<T>, rows: (NoInfer<T> & Row)[]) => [
  answer(calls.page, (query) =>
    paged(
      rows.filter((row) => fits(row, query)).sort(query.sort === 2 ? orders.newest : byLevel),
      query,
    ),
  ),
  answer(calls.areas, () => [
    ...new Map(rows.flatMap(({ areas }) => areas).map((area) => [area.areaCode, area])).values(),
  ]),
  answer(calls.detail, ({ id }) => rows.find((row) => row.id === id)),
]

/**
 * Inheritors asked for by ids come in the order of the register, not of the ids. The classes are
 * gathered from the projects alone.
 */
export default [
  ...register(projectCalls, projects),
  ...register(inheritorCalls, inheritors),
  answer(inheritorList, ({ ids }) => inheritors.filter(({ id }) => ids.includes(id))),
  answer(heritageLevels, (page) => paged(levels, page, 999)),
  answer(heritageClasses, () => [
    { classifier: [...new Set(projects.flatMap(({ projectType }) => projectType))] },
  ]),
  answer(heritageNews, ({ type, ...page }) =>
    paged(
      heritageArticles.filter((one) => one.type === type),
      page,
    ),
  ),
  answer(heritageNewsDetail, ({ id }) => heritageArticles.find((one) => one.id === id)),
  // The attributes of the shop are labels of the products.
  answer(heritageProducts, ({ attributeId, ...page }, call) =>
    listOf(world.goods).page({ ...page, labelIds: [attributeId] }, call),
  ),
]
