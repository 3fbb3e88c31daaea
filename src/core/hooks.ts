import {useDispatch, useSelector, useStore} from 'react-redux'
import type {Action, Dispatch, Store} from 'redux'
import type {RootState} from './state'

export const useAppSelector = useSelector.withTypes<RootState>()
export const useAppDispatch = useDispatch.withTypes<Dispatch<Action>>()
/** For what is only looked up when something happens, and must not draw a component anew. */
export const useAppStore = useStore.withTypes<Store<RootState, Action>>()
