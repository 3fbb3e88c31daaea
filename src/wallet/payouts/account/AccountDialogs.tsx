import {useEffect, useEffectEvent, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {SuccessSVGIcon} from '@/Component/icons'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {ItemRow} from '@/Component/lists/ItemRow'
import {useAppDispatch, useAppSelector} from '@/core'
import {postPayoutCard} from '../actions'
import type {NewPayoutAccount} from '../requests'
import {accountTexts} from './texts'

interface AccountDialogsProps {
  /** The account as entered. The confirmation is open while it is set. */
  account?: NewPayoutAccount
  onReturn: () => void
  /** Called once the account is saved. */
  onSuccess?: () => void
  /** Called when the pro closes the success message. */
  onClose: () => void
}

/** Asks the pro to confirm the account before it is saved, and then reports the success. */
export function AccountDialogs({account, onReturn, onSuccess, onClose}: AccountDialogsProps) {
  const dispatch = useAppDispatch()
  const isSaving = useAppSelector(state => state.payout.updatingPayoutCard)
  const isSaved = useAppSelector(state => state.payout.updatingPayoutCardSuccess)
  const [isSuccessOpen, setIsSuccessOpen] = useState(false)

  const finish = useEffectEvent(() => {
    onReturn()
    onSuccess?.()
    setIsSuccessOpen(true)
  })
  useEffect(() => {
    if (isSaved) finish()
  }, [isSaved])

  const close = () => {
    setIsSuccessOpen(false)
    onClose()
  }
  return (
    <>
      <DialogWrapper
        visible={account !== undefined && !isSaved}
        middleIcon={done}
        header={<FormattedMessage id="newPayoutCard.confirmAccountTitle" defaultMessage="確定轉賬資料" />}
        actions={[
          {
            color: 'secondary',
            disabled: isSaving,
            label: <FormattedMessage id="newPayoutCard.return" defaultMessage="返回修改" />,
            onPress: onReturn,
          },
          {
            disabled: isSaving,
            loading: isSaving,
            label: accountTexts.confirm,
            onPress: () => account && dispatch(postPayoutCard(account)),
          },
        ]}
      >
        {account && (
          <View style={styles.facts}>
            <ItemRow
              title={accountTexts.bank}
              content={[account.bankCode, account.bankName].filter(Boolean).join(' ')}
            />
            <ItemRow title={accountTexts.number} content={account.bankAccountNumber} />
            <ItemRow hideBorder title={accountTexts.holder} content={account.holdName} />
          </View>
        )}
      </DialogWrapper>
      <DialogWrapper
        visible={isSuccessOpen}
        middleIcon={done}
        header={<FormattedMessage id="newPayoutCard.successTitle" defaultMessage="成功新增轉賬資料" />}
        message={
          <FormattedMessage
            id="newPayoutCard.successContent"
            defaultMessage="如日後需要更改轉賬資料，請與客戶服務員聯絡。"
          />
        }
        actions={[{label: accountTexts.confirm, onPress: close}]}
      />
    </>
  )
}

const done = <SuccessSVGIcon />

const styles = StyleSheet.create({facts: {marginTop: 8}})
