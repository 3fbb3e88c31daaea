import {useDelayedFlag} from '../hooks'
import {ListFooterLoading} from '../waiting/ListFooterLoading'
import {TryAgain} from '../waiting/TryAgain'
import type {TryAgainProps} from '../waiting/TryAgain'
import {EndOfList} from './EndOfList'

interface ListFooterProps {
  isFetching: boolean
  hasMore: boolean
  /** Why the next page failed to load. */
  error?: TryAgainProps['error']
  /** Requests the next page again. The list does not do so itself, since it reports only once that its end is near. */
  onRetry: () => void
}

/** Footer of a list that loads page by page: a loading indicator, an error with a retry button, or the end. */
export function ListFooter({isFetching, hasMore, error, onRetry}: ListFooterProps) {
  const isLong = useDelayedFlag(isFetching)
  // After a retry the indicator shows at once, otherwise only if the page takes long.
  if (isLong || (isFetching && error)) return <ListFooterLoading />
  if (!hasMore) return <EndOfList />
  return error ? <TryAgain isBelowRows error={error} onPress={onRetry} /> : null
}
