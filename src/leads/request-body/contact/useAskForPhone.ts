import {useState} from 'react'
import {useIntl} from 'react-intl'
import {triggerError, UniversalTracker, useAppDispatch, useMutationWithError} from '@/core'
import type {ErrorRecord} from '@/core'
import type {ProjectDetail} from '../../requests'
import {useAskViewPhone} from '../../useAskViewPhone'
import type {ContactProps} from './QuoteViewContactRow'
import {askStepOf} from './contactAction'

/** Error code of a reply that is only a notice: its dialog has no error title. */
const NOTICE = '00159'

/** Asks the customer for the phone number. If the pro has never done so, a tip explains it first. */
export function useAskForPhone(info: ProjectDetail, contact: ContactProps) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const [isTipOpen, setIsTipOpen] = useState(false)
  const [isAsked, setIsAsked] = useState(false)
  const {confirmBidAction, consumerPhoneShared, viewPhone, requestRefresh} = contact

  const {mutate, isLoading} = useMutationWithError(
    useAskViewPhone(),
    {
      onSuccess: () => {
        // Tells the pro that the number stays hidden until the customer agrees.
        if (consumerPhoneShared === false && !viewPhone) setIsAsked(true)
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
  const press = () => {
    if (confirmBidAction) return confirmBidAction(send)
    const step = askStepOf(info, contact, isTipOpen)
    setIsTipOpen(step === 'explain')
    if (step === 'send') send()
  }

  return {
    press,
    isAsking: isLoading,
    isTipOpen,
    openTip: () => setIsTipOpen(true),
    closeTip: () => setIsTipOpen(false),
    isAsked,
    closeAsked: () => setIsAsked(false),
  }
}
