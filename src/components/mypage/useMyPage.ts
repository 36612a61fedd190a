import { usePage } from '@/platform/lifecycle'
import type { Route } from '@/platform/routes'
import { useMainStore } from '@/store/main'
import { open } from '@/utils/open'

/** Ways out of the my-centre; a visitor without a login goes through the login page and back. */
export function useMyPage() {
  const store = useMainStore()
  const { url: redirect } = usePage()

  const goLogin = () => open('/pages/indexPKG/login/main', { redirect })

  const goPage = (route: Route) => (store.token ? open(route) : goLogin())

  return { goPage, goLogin }
}
