import {useMutation, useQuery, useQueryClient} from '@tanstack/react-query'
import type {QueryKey, UseMutationOptions, UseQueryOptions} from '@tanstack/react-query'
import {useEffect, useRef} from 'react'
import {triggerError} from '../actions/modalError'
import type {ErrorRecord, ReplyEnvelope} from '../actions/requestTypes'
import {useAppDispatch} from '../hooks'
import {isFromPreviousSession} from '../session/owner'
import {queryClient} from './queryClient'

const EMPTY = {}

/** Whether a record has loaded: until then, the `data` of a query and most records in the store are empty objects. */
export const hasContent = (record: object | null | undefined): boolean => !!record && Object.keys(record).length > 0

/** Errors already shown. The cache keeps the error of a failed re-fetch and passes it to every screen that mounts. */
const shownErrors = new WeakSet<ErrorRecord>()

/** Shows each error once in the error dialog, unless `silent`. */
export function useErrorDialog(error: ErrorRecord | null, silent: boolean) {
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (!error || silent || shownErrors.has(error) || isFromPreviousSession(error)) return
    shownErrors.add(error)
    dispatch(
      triggerError({errorCode: error.errorCode, errorMessage: error.errorMessage, requestedAt: error.requestedAt}),
    )
    // Only a new error opens the dialog, not a change of `silent`.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [error])
}

type QueryOptions<Data> = Omit<UseQueryOptions<ReplyEnvelope<Data>, ErrorRecord>, 'queryKey' | 'queryFn'> & {
  /** Called with the whole reply whenever a new one arrives. */
  onSuccess?: (envelope: ReplyEnvelope<Data>) => void
}

/** Writes saved changes into the cached reply, so that they show even if the re-fetch fails. */
export const updateCachedReply = <Data>(queryKey: QueryKey, changes: Partial<Data>) =>
  void queryClient.setQueryData<ReplyEnvelope<Data>>(
    queryKey,
    reply => reply && {...reply, data: {...reply.data, ...changes} as Data},
  )

/**
 * One cached request: `data` is the reply's data, `dataInfo` the rest of the reply. Errors open the error dialog unless
 * `silent` is true, or is "whenCached" and there is an earlier reply to show.
 */
export function useQueryWithError<Data = unknown>(
  queryKey: QueryKey,
  queryFn: () => Promise<ReplyEnvelope<Data>>,
  silent: boolean | 'whenCached' = false,
  {onSuccess, ...options}: QueryOptions<Data> = {},
  defaultData: Data = EMPTY as Data,
) {
  const cache = useQueryClient()
  const query = useQuery<ReplyEnvelope<Data>, ErrorRecord>({retry: false, ...options, queryKey, queryFn})
  const {data: envelope, dataUpdatedAt} = query
  useErrorDialog(query.error, silent === 'whenCached' ? envelope !== undefined : silent)

  // A reply that was already cached is not new, but a re-fetch is, even with the same content.
  const reportedAt = useRef(dataUpdatedAt)
  useEffect(() => {
    if (!envelope || reportedAt.current === dataUpdatedAt) return
    reportedAt.current = dataUpdatedAt
    onSuccess?.(envelope)
  }, [envelope, dataUpdatedAt, onSuccess])

  const {data, ...dataInfo} = envelope ?? {}
  return {
    ...query,
    /** In flight with nothing to show yet: at first, and again after a failure. */
    isLoading: query.isFetching && !envelope,
    data: data ?? defaultData,
    dataInfo,
    /** Removes the reply from the cache, so that the next use fetches it again. */
    remove: () => cache.removeQueries({queryKey, exact: true}),
  }
}

/** A write request. `isLoading` stays true until an asynchronous `onSuccess` has finished as well. */
export function useMutationWithError<Data = unknown, Variables = void>(
  mutationFn: (variables: Variables) => Promise<ReplyEnvelope<Data>>,
  options: Omit<UseMutationOptions<ReplyEnvelope<Data>, ErrorRecord, Variables>, 'mutationFn'> = {},
  silent = false,
) {
  const mutation = useMutation<ReplyEnvelope<Data>, ErrorRecord, Variables>({...options, mutationFn})
  useErrorDialog(mutation.error, silent)
  return {...mutation, data: mutation.data?.data ?? (EMPTY as Data), isLoading: mutation.isPending}
}
