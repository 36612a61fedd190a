import { usePage } from '@/platform/lifecycle'
import { pageUrl } from '@/platform/query'
import { useMainStore } from '@/store/main'
import { open } from '@/utils/open'

/** Ways out of the my-centre; a visitor without a login goes through the login page and back. */
export function useMyPage() {
  const store = useMainStore()
  const { route, options } = usePage()
  const redirect = pageUrl(route, options)

  const goLogin = () => open('/pages/indexPKG/login/main', { redirect })

  /** Opens "/pages/<path>/main". */
  const goPage = (path: string, needsLogin = true, query?: Record<string, unknown>) =>
    needsLogin && !store.token ? goLogin() : open(`/pages/${path}/main`, query)

  return { goPage, goLogin }
}
