/*
 * Gives each poster code a route that redirects to its page in the app and hands on the query
 * string unchanged: newsCode with ?id=7 leads to /#/pages/playToolsPKG/dynamicDetail/main?id=7.
 */
import { serve } from '../service'

/** The pages that the codes on posters stand for. */
const pages = {
  strategyCode: 'indexPKG/strategyDetail/main',
  newsCode: 'playToolsPKG/dynamicDetail/main',
  scenicCode: 'scenicPKG/detail/main',
  shopDetailCode: 'shopPKG/shopDetail/main',
  groupDetailCode: 'shopPKG/shopDetail/group',
  activityCode: 'indexPKG/festivalActivities/detail',
  cultureCode: 'indexPKG/cultureDetail/main',
  linesCode: 'linesPKG/linesDetail/main',
  pmsCode: 'playToolsPKG/pms/detail',
}

export default Object.entries(pages).map(([code, page]) =>
  serve(code, (context) => context.redirect(`/#/pages/${page}${new URL(context.req.url).search}`)),
)
