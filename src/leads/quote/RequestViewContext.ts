import {createContext, use} from 'react'
import type {ProjectDetail} from '../requests'

interface RequestView {
  /** Nothing until the request has loaded. */
  project: ProjectDetail | null
}

/** The request of the lead view, for whatever is drawn in it. */
export const RequestViewContext = createContext<RequestView>({project: null})

export const useRequestView = () => use(RequestViewContext)
