import {useMutation, useQuery, useQueryClient} from '@tanstack/react-query'
import type {QueryKey, UseMutationOptions, UseQueryOptions} from '@tanstack/react-query'
import {useEffect, useMemo, useRef} from 'react'
import {triggerError} from '../actions/modalError'
import type {ErrorRecord, ReplyEnvelope} from '../actions/requestTypes'
import {useAppDispatch} from '../hooks'
import {isOfFormerSession} from '../session/owner'
import {queryClient} from './queryClient'

const EMPTY = {}

/** The cache keeps a failure beside what it held before, and hands both to each screen that opens. */
const told = new WeakSet<ErrorRecord>()

/** Tells the person once for each failure, unless the screen does so itself. */
export function useErrorDialog(error: ErrorRecord | null, silent: boolean) {
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (!error || silent || told.has(error) || isOfFormerSession(error)) return
    told.add(error)
    dispatch(triggerError({errorCode: error.errorCode, errorMessage: error.errorMessage, askedAt: error.askedAt}))
    // Only a new failure is news.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [error])
}

type QueryOptions<Data> = Omit<UseQueryOptions<ReplyEnvelope<Data>, ErrorRecord>, 'queryKey' | 'queryFn'> & {
  /** After each new reply, with the whole of it. */
  onSuccess?: (envelope: ReplyEnvelope<Data>) => void
}

/** What the back end has agreed to shows, also when the record can't be read again. */
export const amendReply = <Data>(queryKey: QueryKey, agreed: Partial<Data>) =>
  void queryClient.setQueryData<ReplyEnvelope<Data>>(
    queryKey,
    reply => reply && {...reply, data: {...reply.data, ...agreed} as Data},
  )

/**
 * One cached request. `data` is what the reply holds; `dataInfo` the rest of the reply. Of its failures the person learns
 * always, never when `silent`, or as long as there is nothing to show.
 */
export function useQueryWithError<Data = unknown>(
  queryKey: QueryKey,
  queryFn: () => Promise<ReplyEnvelope<Data>>,
  silent: boolean | 'onceKnown' = false,
  {onSuccess, ...options}: QueryOptions<Data> = {},
  defaultData: Data = EMPTY as Data,
) {
  const cache = useQueryClient()
  const query = useQuery<ReplyEnvelope<Data>, ErrorRecord>({retry: false, ...options, queryKey, queryFn})
  const {data: envelope, dataUpdatedAt} = query
  useErrorDialog(query.error, silent === 'onceKnown' ? envelope !== undefined : silent)

  // What the cache held already is no new reply; a refetch with the same content is one.
  const toldAt = useRef(dataUpdatedAt)
  useEffect(() => {
    if (!envelope || toldAt.current === dataUpdatedAt) return
    toldAt.current = dataUpdatedAt
    onSuccess?.(envelope)
  }, [envelope, dataUpdatedAt, onSuccess])

  return useMemo(() => {
    const {data, ...dataInfo} = envelope ?? {}
    return {
      ...query,
      /** Under way with nothing to show yet: the first time, and again after a failure. */
      isLoading: query.isFetching && !envelope,
      // A reply may hold no data at all.
      data: data ?? defaultData,
      dataInfo,
      /** Forgets the reply, so that the next use starts afresh. */
      remove: () => cache.removeQueries({queryKey, exact: true}),
    }
    // The key and default are written anew at each call; the query changes whenever they matter.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [query, envelope])
}

/** A sending request. `isLoading` lasts until an asynchronous `onSuccess` has ended as well. */
export function useMutationWithError<Data = unknown, Variables = void>(
  mutationFn: (variables: Variables) => Promise<ReplyEnvelope<Data>>,
  options: Omit<UseMutationOptions<ReplyEnvelope<Data>, ErrorRecord, Variables>, 'mutationFn'> = {},
  silent = false,
) {
  const mutation = useMutation<ReplyEnvelope<Data>, ErrorRecord, Variables>({...options, mutationFn})
  useErrorDialog(mutation.error, silent)
  return {...mutation, data: mutation.data?.data ?? (EMPTY as Data), isLoading: mutation.isPending}
}
