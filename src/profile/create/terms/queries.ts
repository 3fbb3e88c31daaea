import {getApi, useQueryWithError} from '@/core'
import type {ReplyEnvelope} from '@/core'

export interface ContractTerm {
  title?: string
  content?: string
}

/** The terms under which a profile is listed; those of quoting alone are others. */
export type ContractType = 'productListing' | 'ppl'

const NO_TERMS: {tnc?: ContractTerm[] | null} = {}

/** Asked for ahead of the last step, which tells of a failure itself. */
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
