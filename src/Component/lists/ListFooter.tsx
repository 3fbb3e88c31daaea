import {useLasting} from '../hooks'
import {ListFooterLoading} from '../waiting/ListFooterLoading'
import {TryAgain} from '../waiting/TryAgain'
import type {TryAgainProps} from '../waiting/TryAgain'
import {EndOfList} from './EndOfList'

interface ListFooterProps {
  isFetching: boolean
  hasMore: boolean
  /** Why the next page did not come. */
  error?: TryAgainProps['error']
  /** Asks for the next page again: a list that already stands at its end asks for nothing by itself. */
  onRetry: () => void
}

/** Below the rows of a list that comes page by page: more is on its way, did not come, or there is no more. */
export function ListFooter({isFetching, hasMore, error, onRetry}: ListFooterProps) {
  const isLong = useLasting(isFetching)
  // Whoever asked again is answered at once; a page that follows by itself has mostly come before a sign could be read.
  if (isLong || (isFetching && error)) return <ListFooterLoading />
  if (!hasMore) return <EndOfList />
  return error ? <TryAgain isBelowRows error={error} onPress={onRetry} /> : null
}
