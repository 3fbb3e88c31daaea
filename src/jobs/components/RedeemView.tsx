import {useEffect, useEffectEvent, useMemo, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {TextInputControl} from '@/Component/fields/TextInputControl'
import {ErrorSVGIcon} from '@/Component/icons'
import {ErrorDialog} from '@/Component/layers/ErrorDialog'
import type {ErrorDialogRecord} from '@/Component/layers/ErrorDialog'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {colorTokens, dimensions} from '@/Component/tokens'
import {hasContent, useAppDispatch, useAppSelector} from '@/core'
import type {ErrorRecord} from '@/core'
import {clearRedeemCodeDetail, clearRedeemError} from '../orders/actions'
import {selectIsBusy, selectRedeemError, selectUsageError} from '../orders/selectors'
import {ScanCodePicture} from './pictures'
import {ScanButton} from './ScanButton'

interface RedeemViewProps {
  visible: boolean
  /** Called with false when the pro closes the sheet. */
  toggleVisible?: (isVisible: boolean) => void
  /** Gets the typed code, which the caller then looks up or redeems. */
  onSubmit: (code: string) => void
  /** Adds a button to the sheet that switches to the scanner. */
  onQRClicked?: () => void
  /** Renders only the form, for callers with a sheet of their own. */
  noSheetBottom?: boolean
  /** Runs when the pro closes the error dialog. Without it, the error is not cleared, and the field shows it. */
  onErrorClose?: () => void
}

/** The form to type a customer's code. Its error dialog reports every refused code, also scanned ones. */
export function RedeemView(props: RedeemViewProps) {
  const {visible, toggleVisible, onSubmit, onQRClicked, noSheetBottom = false, onErrorClose} = props
  const dispatch = useAppDispatch()
  const isBusy = useAppSelector(selectIsBusy)
  const usageError = useAppSelector(selectUsageError)
  const redeemError = useAppSelector(selectRedeemError)
  const hasError = hasContent(usageError) || hasContent(redeemError)
  const [code, setCode] = useState('')
  const [isDialogOpen, setIsDialogOpen] = useState(false)
  const [isFieldErrorShown, setIsFieldErrorShown] = useState(false)

  const reset = useEffectEvent(() => {
    setCode('')
    if (hasContent(usageError)) dispatch(clearRedeemCodeDetail())
  })
  useEffect(() => {
    if (!visible) reset()
  }, [visible])

  // Clears the error on unmount: the next form is for another code.
  useEffect(() => () => void dispatch(clearRedeemError()), [dispatch])

  const openDialog = useEffectEvent(() => {
    if (hasError) setIsDialogOpen(true)
  })
  useEffect(() => openDialog(), [usageError, redeemError])

  // Keyboards and copied messages add spaces around and within codes.
  const codeWithoutSpaces = code.replace(/\s/g, '')
  const changeCode = (text: string) => {
    setCode(text)
    if (hasError) dispatch(clearRedeemError())
    setIsFieldErrorShown(false)
  }
  const submit = () => {
    dispatch(clearRedeemError())
    setIsFieldErrorShown(false)
    onSubmit(codeWithoutSpaces)
  }
  const closeDialog = () => {
    setIsDialogOpen(false)
    if (onErrorClose) {
      dispatch(clearRedeemError())
      onErrorClose()
    }
    setIsFieldErrorShown(true)
  }

  const refusal = describeRefusal(usageError)
  const field = useMemo(() => ({value: code}), [code])
  const entry = (
    <>
      <TextInputControl
        label={<FormattedMessage id="redeemView.redemptionCode" defaultMessage="兌換碼" />}
        input={field}
        meta={NO_META}
        onInputChange={changeCode}
        inputProps={FOCUSED}
        customError={isFieldErrorShown && code ? refusal.message : undefined}
      />
      <Button
        color="appColor"
        containerStyle={styles.submit}
        disabled={!codeWithoutSpaces || isBusy}
        loading={isBusy}
        label={<FormattedMessage id="redeemView.submit" defaultMessage="兌換" />}
        onPress={submit}
      />
    </>
  )
  const dialog = (
    <ErrorDialog
      visible={isDialogOpen && hasError}
      errors={refusal}
      middleIcon={usageError.errorCode === OTHER_DEAL ? <ScanCodePicture /> : errorIcon}
      onClose={closeDialog}
    />
  )

  if (noSheetBottom)
    return (
      visible && (
        <View>
          {entry}
          {dialog}
        </View>
      )
    )
  const close = () => toggleVisible?.(false)
  return (
    <>
      <SheetBottom
        visible={visible}
        hasTextInput
        label={<FormattedMessage id="redeemView.enterRedemptionCode" defaultMessage="輸入兌換碼" />}
        headerRightComponent={onQRClicked && <ScanButton onPress={onQRClicked} />}
        onBackdropPress={close}
        onClosedPress={close}
      >
        <View style={styles.sheet}>{entry}</View>
      </SheetBottom>
      {dialog}
    </>
  )
}

const OTHER_DEAL = 'DEAL_ID_NOT_MATCH'

/** Why a code was refused. */
function describeRefusal(error: ErrorRecord): ErrorDialogRecord {
  switch (error.errorCode) {
    case OTHER_DEAL:
      return {
        errorHead: <FormattedMessage id="redeemView.unmatchDeal" defaultMessage="兌換碼不適用此服務" />,
        message: (
          <FormattedMessage
            id="redeemView.unmatchDealMessage"
            defaultMessage="兌換碼與該服務的紀錄不匹配，請使用屬於該服務的兌換碼"
          />
        ),
        alignCenter: true,
      }
    case 'DEAL_USED':
      return {
        message: <FormattedMessage id="redeemView.codeUsed" defaultMessage="兌換碼已使用" />,
        alignCenter: true,
      }
    default:
      return {message: error.errorMessage || error.message, alignCenter: true}
  }
}

const NO_META = {}
const FOCUSED = {autoFocus: true}
const errorIcon = <ErrorSVGIcon color={colorTokens.error} />

const styles = StyleSheet.create({
  sheet: {paddingHorizontal: 16, paddingTop: 16, paddingBottom: dimensions.screenSafeAreaBottom},
  submit: {marginTop: 24},
})
