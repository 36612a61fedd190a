import { ask } from '@/utils/ask'
import { isSame } from '@/utils/ids'
import type { Book } from '@/utils/tries'
import type { AreaNode } from '../cities/api'
import {
  applicationDetail,
  applicationRecords,
  auditState,
  businessAreas,
  industryList,
  type SettleInRecord,
  systemDictionary,
} from './api'
import { blankApplication, type Choice, type Choices, reopened } from './application'

const choiceOf = ({ data }: AreaNode): Choice => ({
  text: data?.name ?? '',
  value: data?.code ?? '',
})

async function loadChoices(): Promise<Choices> {
  const [types, industries, areas] = await Promise.all([
    ask(systemDictionary, { dictCode: 'sys_company_type', domainId: 1 }),
    ask(industryList),
    ask(businessAreas, { code: import.meta.env.VITE_PROVINCE_CODE, level: 2 }),
  ])
  return {
    companyTypes: (types ?? []).map(({ dataName, dataValue }) => ({
      text: dataName,
      value: dataValue,
    })),
    industries: (industries ?? []).map(({ industry }) => industry),
    areas: (areas ?? []).map((city) => ({
      ...choiceOf(city),
      children: (city.child ?? []).map(choiceOf),
    })),
  }
}

/** Why an application was rejected. Only the records tell, and the form does without them. */
async function findReason(companyId: string) {
  const records = await ask(applicationRecords).catch(() => null)
  return records?.find((one) => isSame(one.companyId, companyId))?.auditReason
}

/** The form of a new or an earlier application with what its pickers offer; it fails as a whole. */
export async function loadApplication(companyId?: string, auditStatus?: string) {
  const choices = await loadChoices()
  if (!companyId) return { choices, application: blankApplication() }
  const [stored, reason] = await Promise.all([
    ask(applicationDetail, { companyId }),
    Number(auditStatus) === auditState.rejected ? findReason(companyId) : undefined,
  ])
  return (
    stored && {
      choices,
      application: { ...reopened(stored, choices), companyId, auditStatus },
      reason,
    }
  )
}

export const applicationBook: Book<SettleInRecord> = {
  noun: '入驻申请',
  async list() {
    const records = (await ask(applicationRecords)) ?? []
    return records.filter(({ auditStatus }) => Number(auditStatus) !== auditState.rejected)
  },
  // One that is sent again after a rejection keeps its id.
  idOf: ({ id, createTime }) => [id, createTime].join(),
  nameOf: ({ companyName }) => companyName,
}
