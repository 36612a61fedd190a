import { useMainStore } from '@/store/main'
import { $goLogin } from '@/utils/globalMethods'

/** What the community's home leads to is for those who have logged in. */
export const withLogin = (go: () => unknown) =>
  useMainStore().token ? go() : $goLogin().catch(() => {})
