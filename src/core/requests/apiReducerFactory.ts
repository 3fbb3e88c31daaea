import {useReducer} from 'react'
import {createRequestTypes} from '../actions/requestTypes'
import type {Action, ReplyEnvelope} from '../actions/requestTypes'
import {apiFetch} from './api'
import type {QueryParams} from './wire'

interface RequestState<Content> {
  /** An empty string until the first reply. */
  content: Content | ''
  isFetching: boolean
  fetchFailed: boolean
  errorMessage?: string
  errorCode?: string
}

const INITIAL_STATE: RequestState<never> = {
  content: '',
  isFetching: false,
  fetchFailed: false,
  errorMessage: '',
  errorCode: '',
}
const DATA_RESET = 'DATA_RESET'

/**
 * Creates a hook that sends one kind of request and keeps its state in the calling screen. It does not drop stale
 * replies: a screen whose filter changes must guard against them itself.
 */
export function apiReducerFactory<Content = unknown>(
  name: string,
  defaultPath?: string,
  merge?: (received: Content, current: Content | '') => Content,
  transform?: (envelope: ReplyEnvelope) => Content,
) {
  const entity = createRequestTypes(name)

  function reducer(state: RequestState<Content>, action: Action): RequestState<Content> {
    switch (action.type) {
      case entity.REQUEST:
        return {
          ...state,
          isFetching: true,
          fetchFailed: false,
          content: action.clearCurrentContent ? '' : state.content,
        }
      case entity.SUCCESS: {
        const received = action.payload as Content
        return {...state, isFetching: false, content: received && merge ? merge(received, state.content) : received}
      }
      case entity.FAILURE:
        return {
          ...state,
          isFetching: false,
          fetchFailed: true,
          errorMessage: action.error?.errorMessage,
          errorCode: action.error?.errorCode,
        }
      case DATA_RESET:
        return INITIAL_STATE
      default:
        return state
    }
  }

  return function usePageReducer(initial: Partial<RequestState<Content>> = {}) {
    const [state, dispatch] = useReducer(reducer, {...INITIAL_STATE, ...initial})

    const fetchContent = (
      params: QueryParams = {},
      method: 'get' | 'post' = 'get',
      data: object = {},
      path = defaultPath,
      clearCurrentContent = false,
    ) => {
      dispatch({type: entity.REQUEST, clearCurrentContent})
      void apiFetch({
        path: path ?? '',
        apiType: method,
        data: {params, data},
        entity,
        dispatch,
        responseTransformer: transform,
      })
    }
    const reset = () => dispatch({type: DATA_RESET})

    const {content, isFetching, fetchFailed, errorMessage, errorCode} = state
    return [
      [content, isFetching, fetchFailed, errorMessage, errorCode] as const,
      [fetchContent, reset] as const,
    ] as const
  }
}
