export {quoteChatReducer} from './slice'
export {chatSaga} from './saga'
export {utilityReducer} from './utilitySlice'
export {utilitySaga} from './utilitySaga'
