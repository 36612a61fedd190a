import { processEnv } from '@/process.env'
import type { MemberInfo } from '@/types/user'
import { $http } from './http'

/** The visitor's member record, which travels enciphered; rejects where it cannot be read. */
export async function loadMember(): Promise<MemberInfo> {
  const { data } = await $http.post<string>(`${processEnv.MEMBERS}/member/openapi/get-mbuser`)
  const { $decrypt } = await import('./decrypt')
  return JSON.parse($decrypt(data)) ?? {}
}
