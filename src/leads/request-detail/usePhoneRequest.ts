import {useState} from 'react'
import {useIntl} from 'react-intl'
import {triggerError, triggerLoading, triggerLoadingComplete, useAppDispatch, useMutationWithError} from '@/core'
import type {ErrorRecord} from '@/core'
import type {ProjectDetail} from '../requests'
import {useAskViewPhone} from '../useAskViewPhone'
import {askStepOf} from './contactState'

/** Error code with which the back end expects the same request again after the pro has read its message. */
const CONFIRM_AND_REPEAT = '00159'

/**
 * Asks the customer for the phone number in `RequestDetailScreen`. If the pro has never done so, a tip explains it
 * first. The quote view has other rules (`useAskForPhone`).
 */
export function usePhoneRequest(project: ProjectDetail, refresh: () => void) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const [isTipOpen, setIsTipOpen] = useState(false)

  const {mutate} = useMutationWithError(
    useAskViewPhone(),
    {
      onMutate: () => void dispatch(triggerLoading()),
      onSettled: () => {
        dispatch(triggerLoadingComplete())
        setIsTipOpen(false)
      },
      onSuccess: refresh,
      onError: error => showFailure(error),
    },
    true,
  )
  const send = () => {
    if (project.id && project.quoteId) mutate({quoteId: project.quoteId, reqId: project.id})
  }
  const showFailure = ({message, errorMessage, errorCode}: ErrorRecord) => {
    const error = {
      errorMessage: message || errorMessage,
      errorButton: formatMessage({id: 'supplier.toggleRevealPhone.confirm', defaultMessage: '確認'}),
    }
    dispatch(errorCode === CONFIRM_AND_REPEAT ? triggerError({...error, errorHead: ''}, send) : triggerError(error))
  }

  const ask = () => {
    const step = askStepOf(project)
    if (step === 'explain') setIsTipOpen(true)
    if (step === 'send') send()
  }
  return {ask, send, isTipOpen, closeTip: () => setIsTipOpen(false)}
}
