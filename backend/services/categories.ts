/*
 * Answers each of the category tree requests with the same categories.
 */
import { categoryTrees } from '../../src/subjects/categories/api'
import { answer } from '../service'
import { categories } from '../world/categories'

export default Object.values(categoryTrees).map((tree) => answer(tree, () => categories))
