const FREIGHT = ['包邮', '普通快递到付', '顺丰快递到付']

export const freightText = (freeShipping?: number) => FREIGHT[freeShipping ?? -1] ?? '到店自提'

/** The values of a SKU, as a chosen one is named. */
export const skuText = (skuName?: string) => skuName?.replaceAll('/', ';') ?? ''
