import {useCallback} from 'react'
import {apiReducerFactory, useQueryWithError} from '@/core'
import type {ReplyEnvelope} from '@/core'
import {clock} from '@/platform/clock'
import {getAnnouncement, notificationPath} from './requests'
import type {Announcement} from './requests'

const useReadAll = apiReducerFactory('READALL_NOTIFICATION', '/api/insite/messages/readall', undefined, wholeReply)
const useRemoval = apiReducerFactory('REMOVE_NOTIFICATION', undefined, undefined, wholeReply)
const useAppEvent = apiReducerFactory('APP_EVENT', '/api/event')

function wholeReply(reply: ReplyEnvelope) {
  return reply
}

/** The request that marks all notifications as read: its state, and a function that sends it. */
function useReadAllNotification() {
  const [state, [send]] = useReadAll()
  const [, isFetching] = state
  const readAll = () => {
    if (!isFetching) clock.afterInteractions(() => send({}, 'post'))
  }
  return [state, readAll] as const
}

function useRemoveNotification() {
  const [state, [send]] = useRemoval()
  const [, isFetching] = state
  const remove = (id: number | string) => {
    if (!isFetching) clock.afterInteractions(() => send({}, 'post', {}, `${notificationPath(id)}/delete`))
  }
  return [state, remove] as const
}

/** Reports to the back end what the pro has done, such as "VN" for a notification that was opened. */
function useAppEventOf(code: string) {
  const [[reply, isFetching], [send]] = useAppEvent()
  const sendEvent = useCallback(
    (data: object, otherCode = code) => send({}, 'post', {code: otherCode, data}),
    // `send` is new at each render but always does the same.
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [code],
  )
  return [reply, isFetching, sendEvent] as const
}

/** One notification in full, as soon as its id is known. With `silent`, no dialog shows errors. */
function useAnnouncement(id: number | string | undefined, silent = false) {
  const {data, isFetching, error, refetch} = useQueryWithError<Announcement>(
    ['announcement', id],
    () => getAnnouncement(id ?? ''),
    silent,
    {enabled: Boolean(id), gcTime: 0},
  )
  return [data, isFetching, error !== null, error?.errorMessage, error?.errorCode, refetch] as const
}

export {
  useAnnouncement as fetchAnnouncementHook,
  useAppEventOf as appEventHook,
  useReadAllNotification as readAllNotification,
  useRemoveNotification as removeNotification,
}
