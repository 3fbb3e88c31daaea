import {createContext, use} from 'react'
import type {ProjectDetail} from '../requests'

interface RequestView {
  /** Null until the request has loaded. */
  project: ProjectDetail | null
}

/** The request that the lead view shows, for the components in it. */
export const RequestViewContext = createContext<RequestView>({project: null})

export const useRequestView = () => use(RequestViewContext)
