import {useEffect, useRef, useState} from 'react'
import {StyleSheet, Vibration, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {colorTokens} from '@/Component/tokens'
import {Notice} from '@/Component/waiting/Notice'
import {device} from '@/platform/device'
import {QrCamera} from '@/platform/qr-camera'
import type {QrReading} from '@/platform/qr-camera/types'
import {CameraPicture, ScanCodePicture} from '../components/pictures'
import {isRedeemLink} from './redeemLink'
import {ScanerMask, scanSquareSize} from './ScanerMask'
import {useCameraPermission} from './useCameraPermission'

const VIBRATION_MS = 400

interface QRCodeScannerProps {
  /** Gets the text of a scanned link of ours. Returns false if it contains no code. */
  onCodeRead: (text: string) => boolean
  /** While false, the camera is paused and hidden. */
  continueScan: boolean
  /** The camera keeps running, but codes are ignored for now. */
  isBusy: boolean
  /** Runs when the camera has failed and the pro chooses to type the code. */
  onTypeInstead: () => void
}

/** The camera, with a scan window for the customer's QR code. */
export function QRCodeScanner({onCodeRead, continueScan, isBusy, onTypeInstead}: QRCodeScannerProps) {
  const [isAuthorized, requestAgain] = useCameraPermission()
  const [size, setSize] = useState({width: 0, height: 0})
  const [showInvalidCode, setShowInvalidCode] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)

  // These keep a code from being handled twice, since the camera reports it again and again while it is in view.
  const isTaken = useRef(false)
  const ignoredText = useRef('')
  useEffect(() => {
    if (continueScan && !isBusy) isTaken.current = false
  }, [continueScan, isBusy])

  const handleSuccess = ({text, origin}: QrReading) => {
    if (!text || isBusy || isTaken.current || text === ignoredText.current) return
    // An iPhone also reads codes far outside the scan window.
    if (device.os === 'ios' && !isInWindow(origin, size)) return
    Vibration.vibrate(VIBRATION_MS)
    if (!isRedeemLink(text)) setShowInvalidCode(true)
    else if (onCodeRead(text)) isTaken.current = true
    else ignoredText.current = text
  }

  if (isAuthorized === false) return <RequestPermissionBlock onOpenScannerPress={requestAgain} />
  return (
    <View style={styles.area} onLayout={({nativeEvent}) => setSize(nativeEvent.layout)}>
      {isAuthorized && !showInvalidCode && (
        <QrCamera isPaused={!continueScan} onRead={handleSuccess} onFailure={() => setHasFailed(true)} />
      )}
      <ScanerMask
        {...size}
        disabled={!isAuthorized || !continueScan || showInvalidCode || hasFailed}
        onTypeInstead={hasFailed ? onTypeInstead : undefined}
      />
      {showInvalidCode && <InvalidCodeBlock onReScanPress={() => setShowInvalidCode(false)} />}
    </View>
  )
}

const isInWindow = ({x, y}: QrReading['origin'], {width, height}: {width: number; height: number}) => {
  const [left, top] = [(width - scanSquareSize) / 2, (height - scanSquareSize) / 2]
  return x > left && x < left + scanSquareSize && y > top && y < top + scanSquareSize
}

const RequestPermissionBlock = ({onOpenScannerPress}: {onOpenScannerPress: () => void}) => (
  <View style={styles.permission}>
    <Notice
      picture={<CameraPicture />}
      action={
        <Button
          color="appColor"
          label={<FormattedMessage id="qrCodeScanner.openScanner" defaultMessage="開啟掃描器" />}
          onPress={onOpenScannerPress}
        />
      }
    >
      <FormattedMessage id="qrCodeScanner.requestCameraPermission" defaultMessage="我們需要你的相機使用權限" />
    </Notice>
  </View>
)

const InvalidCodeBlock = ({onReScanPress}: {onReScanPress: () => void}) => (
  <DialogWrapper
    visible
    middleIcon={<ScanCodePicture />}
    header={<FormattedMessage id="qrCodeScanner.scanFailed" defaultMessage="掃描不成功" />}
    message={<FormattedMessage id="qrCodeScanner.invalidQrCode" defaultMessage="無法識別二維碼，請檢查並重新掃描" />}
    alignCenter
    actions={[
      {
        label: <FormattedMessage id="qrCodeScanner.reScan" defaultMessage="重新掃描" />,
        testID: 'notification_request_confirm',
        onPress: onReScanPress,
      },
    ]}
  />
)

const styles = StyleSheet.create({
  area: {flex: 1, overflow: 'hidden', backgroundColor: colorTokens.black},
  permission: {flex: 1, backgroundColor: colorTokens.white},
})
