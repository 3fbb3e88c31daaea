import {getApi, useQueryWithError} from '@/core'
import type {ReplyEnvelope} from '@/core'

export interface ContractTerm {
  title?: string
  content?: string
}

/** "productListing" are the terms for profiles that need a listing contract, "ppl" those for all others. */
export type ContractType = 'productListing' | 'ppl'

const NO_TERMS: {tnc?: ContractTerm[] | null} = {}

/** Fetched before the last step opens. That step shows a failure itself, so there is no error dialog. */
export const useContractTerms = (type: ContractType, locale: string, enabled: boolean) =>
  useQueryWithError(
    ['contract-content', type, locale],
    () =>
      getApi('/cms/prismic/dashboard/product-contract', {params: {locale, type}}) as Promise<
        ReplyEnvelope<typeof NO_TERMS>
      >,
    true,
    {enabled},
    NO_TERMS,
  )
