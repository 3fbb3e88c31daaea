import {useState} from 'react'
import {useStableCallback} from '@/Component/hooks'
import {hasContent, sendOnce, UniversalTracker, useMutationWithError} from '@/core'
import {updateCachedProject} from '@/leads'
import type {useProjectDetail} from '@/leads'
import {acceptInvitation} from './requests'

export interface AcceptButton {
  isBusy: boolean
  press: () => void
}

interface AcceptOptions {
  project: ReturnType<typeof useProjectDetail>
  reqId: string | undefined
  isIM: boolean
  onAccepted: () => Promise<unknown>
}

const isWaitingForPro = ({type, quoteStatus}: {type?: string; quoteStatus?: string}) =>
  type === 'IM' && quoteStatus === 'WAIT_FOR_PRO'

/** The button that accepts a customer who asked by instant message, and so starts the chat. Undefined if not needed. */
export function useAcceptButton({project, reqId = '', isIM, onAccepted}: AcceptOptions): AcceptButton | undefined {
  const {data, refetch} = project
  const reload = useStableCallback(refetch)
  // After a lost reply, the re-fetched request shows whether it was accepted.
  const [accept] = useState(() =>
    sendOnce(acceptInvitation, async () => {
      const {data: reply, error} = await reload()
      if (error) throw error
      return !isWaitingForPro(reply?.data ?? {})
    }),
  )
  const {mutate, isLoading} = useMutationWithError(
    async () => {
      await accept(reqId)
      return {}
    },
    {
      onSuccess: () => {
        updateCachedProject(reqId, {quoteStatus: 'QUOTED'})
        return Promise.all([refetch(), onAccepted()])
      },
    },
  )

  const press = () => {
    if (hasContent(data)) {
      UniversalTracker.mpEventTrack('Instant Messaging Started', {
        project_name: data.categoryLabel,
        category_id: data.categoryId,
        category_name: data.categoryLabel,
        business_model: 'Lead',
        type: 'instant message',
      })
    }
    mutate()
  }
  // Charging scheme 2 has no such button. Until the request has loaded, the screen's parameter decides.
  const isNeeded = hasContent(data) ? isWaitingForPro(data) && data.chargeVersion !== 2 : isIM
  return isNeeded ? {isBusy: isLoading, press} : undefined
}
