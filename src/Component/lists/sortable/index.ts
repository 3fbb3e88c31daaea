export {Sortable} from './Sortable'
export {inOrder} from './slots'
