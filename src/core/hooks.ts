import {useDispatch, useSelector, useStore} from 'react-redux'
import type {Action, Dispatch, Store} from 'redux'
import type {RootState} from './state'

export const useAppSelector = useSelector.withTypes<RootState>()
export const useAppDispatch = useDispatch.withTypes<Dispatch<Action>>()
/** For state that only event handlers read: its changes do not re-render the component. */
export const useAppStore = useStore.withTypes<Store<RootState, Action>>()
