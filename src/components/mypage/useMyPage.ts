import { usePage } from '@/platform/lifecycle'
import { push } from '@/platform/pageStack'
import { useMainStore } from '@/store/main'
import { pageUrl } from '@/utils/query'

/** Ways out of the my-centre; a visitor without a login goes through the login page and back. */
export function useMyPage() {
  const store = useMainStore()
  const { route, options } = usePage()
  const redirect = pageUrl(route, options)

  const goLogin = () => push(pageUrl('/pages/indexPKG/login/main', { redirect }))

  /** Opens "/pages/<path>/main". */
  const goPage = (path: string, needsLogin = true, query?: Record<string, unknown>) =>
    needsLogin && !store.token ? goLogin() : push(pageUrl(`/pages/${path}/main`, query))

  return { goPage, goLogin }
}
