import {createContext, use, useMemo} from 'react'
import type {ReactNode} from 'react'
import type {ProjectDetail, Quote} from '../requests'

interface RequestDetail {
  projectDetail: ProjectDetail
  /** Empty until it has loaded, and if the screen was opened without a `quoteId`. */
  quoteDetail: Quote
}

const RequestDetailContext = createContext<RequestDetail>({projectDetail: {}, quoteDetail: {}})

export const useShownRequest = () => use(RequestDetailContext)

export function RequestDetailProvider({projectDetail, quoteDetail, children}: RequestDetail & {children: ReactNode}) {
  const value = useMemo(() => ({projectDetail, quoteDetail}), [projectDetail, quoteDetail])
  return <RequestDetailContext value={value}>{children}</RequestDetailContext>
}
