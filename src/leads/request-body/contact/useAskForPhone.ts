import {useState} from 'react'
import {useIntl} from 'react-intl'
import {triggerError, UniversalTracker, useAppDispatch, useMutationWithError} from '@/core'
import type {ErrorRecord} from '@/core'
import type {ProjectDetail} from '../../requests'
import {useAskViewPhone} from '../../useAskViewPhone'
import type {ContactProps} from './QuoteViewContactRow'
import {askStepOf} from './contactAction'

/** Error code of a mere notice: its dialog has no title. In `usePhoneRequest`, closing it also repeats the request. */
const NOTICE = '00159'

/** Asks the customer for the phone number in the quote view. If the pro has never done so, a tip explains it first. */
export function useAskForPhone(info: ProjectDetail, contact: ContactProps) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const [isTipOpen, setIsTipOpen] = useState(false)
  const [isSentMessageOpen, setIsSentMessageOpen] = useState(false)
  const {confirmBidAction, consumerPhoneShared, viewPhone, requestRefresh} = contact

  const {mutate, isLoading} = useMutationWithError(
    useAskViewPhone(),
    {
      onSuccess: () => {
        // The message explains that the number stays hidden until the customer agrees.
        if (consumerPhoneShared === false && !viewPhone) setIsSentMessageOpen(true)
        requestRefresh()
      },
      onError: error => showFailure(error),
    },
    true,
  )
  const showFailure = (error: ErrorRecord) => {
    const {errorMessage, errorCode} = error
    const errorButton = formatMessage({id: 'supplier.toggleRevealPhone.confirm', defaultMessage: '確認'})
    dispatch(triggerError(errorCode === NOTICE ? {errorMessage, errorButton, errorHead: ''} : error))
  }

  const send = () => {
    if (!info.id || !info.quoteId) return
    UniversalTracker.mpEventTrack('Contact Requested', {
      project_name: info.categoryLabel,
      business_model: 'Lead',
      category_id: info.categoryId,
      category_name: info.categoryLabel,
      contact_requested_type: 'phone',
    })
    mutate({quoteId: info.quoteId, reqId: info.id})
  }
  const ask = () => {
    if (confirmBidAction) return confirmBidAction(send)
    const step = askStepOf(info, contact, isTipOpen)
    setIsTipOpen(step === 'explain')
    if (step === 'send') send()
  }

  return {
    ask,
    isAsking: isLoading,
    isTipOpen,
    openTip: () => setIsTipOpen(true),
    closeTip: () => setIsTipOpen(false),
    isSentMessageOpen,
    closeSentMessage: () => setIsSentMessageOpen(false),
  }
}
