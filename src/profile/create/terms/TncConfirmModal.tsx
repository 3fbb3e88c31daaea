import {useEffect, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {OwnText} from '@/Component/texts/OwnText'
import {colorTokens, typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {Footer} from '../../form'
import {selectProfileDetail} from '../../selectors'
import {wideTitle} from '../wideTitle'
import {ConsentRow} from './ConsentRow'
import {useContractTerms} from './queries'
import type {ContractType} from './queries'
import {ReadToEnd} from './ReadToEnd'
import {TermsText} from './TermsText'
import {useSubmission} from './useSubmission'

interface TncConfirmModalProps {
  visible: boolean
  onSubmitted: () => void
  onClose: () => void
}

/** The last step: the pro accepts the terms and submits the profile. Closing the layer keeps what was ticked. */
export function TncConfirmModal({visible, onSubmitted, onClose}: TncConfirmModalProps) {
  const needsContract = useAppSelector(state => selectProfileDetail(state).needProListingContract === true)
  const locale = useAppSelector(getLocaleDisplay)
  const isCreated = useAppSelector(state => selectProfileDetail(state).id !== undefined)
  const contract: ContractType = needsContract ? 'productListing' : 'ppl'
  const {data, isFetching, error, refetch} = useContractTerms(contract, locale, isCreated)
  const terms = Array.isArray(data.tnc) ? data.tnc : []
  // Terms that have not loaded cannot be accepted.
  const isMissing = terms.length === 0
  // Stored per contract: after a change of category, other terms may apply that have to be read and accepted again.
  const [readContract, setReadContract] = useState<ContractType>()
  const [agreedContract, setAgreedContract] = useState<ContractType>()
  const isRead = readContract === contract
  const isAgreed = agreedContract === contract
  const [isAutoListed, setIsAutoListed] = useState(true)
  const submission = useSubmission(onSubmitted)

  const retry = () => void refetch()
  useEffect(() => {
    if (visible && isMissing && !isFetching) retry()
    // Retry on each opening, not after each failure.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [visible])

  const close = () => {
    if (!submission.isBusy) onClose()
  }
  return (
    <SlideLayer visible={visible} onBack={close}>
      <Header
        leftIconButtonType={{type: 'close', onPress: close}}
        flexNum={wideTitle}
        title={<FormattedMessage id="createProfile.tncConfirmModal.header" defaultMessage="條款及細則" />}
      />
      <ReadToEnd isComplete={!isMissing} onEnd={() => setReadContract(contract)}>
        <TermsText
          terms={terms}
          isLoading={isMissing && isFetching}
          error={error}
          onRetry={retry}
          hasPlan={needsContract}
        />
      </ReadToEnd>
      <Footer
        leftButton={
          <View style={styles.consent}>
            {!isMissing && !isRead && (
              <Text style={styles.hint}>
                <OwnText
                  id="createProfile.tncConfirmModal.readFirst"
                  defaultMessage="請先閱讀條款至最後。"
                  english="Please read the terms to the end first."
                />
              </Text>
            )}
            {needsContract && (
              <ConsentRow
                isChecked={isAutoListed}
                isLocked={submission.isBusy}
                onPress={() => setIsAutoListed(!isAutoListed)}
              >
                <FormattedMessage
                  id="createProfile.tncConfirmModal.autoList"
                  defaultMessage="當檔案審批成功，直接將檔案上架推出開始提供服務"
                />
              </ConsentRow>
            )}
            <ConsentRow
              isChecked={isAgreed}
              isLocked={submission.isBusy}
              disabled={!isRead}
              onPress={() => setAgreedContract(isAgreed ? undefined : contract)}
            >
              <FormattedMessage
                id="createProfile.tncConfirmModal.confirmTAndC"
                defaultMessage="我已仔細閱讀並理解本申請的條款和條件，並同意受相關條款和條件的約束。"
              />
            </ConsentRow>
            <Button
              color="appColor"
              disabled={!isAgreed || submission.isBusy}
              loading={submission.isBusy}
              onPress={() => submission.submit({autoList: isAutoListed, createContract: needsContract})}
              label={<FormattedMessage id="createProfile.tncConfirmModal.submit" defaultMessage="提交" />}
            />
          </View>
        }
      />
      <ErrorDialog visible={submission.error !== undefined} errors={submission.error} onClose={submission.clearError} />
    </SlideLayer>
  )
}

const styles = StyleSheet.create({consent: {rowGap: 16}, hint: {...typography.Small, color: colorTokens.grey50}})
