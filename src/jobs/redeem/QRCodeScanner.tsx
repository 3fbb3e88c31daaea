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
  /** Gets the text of one of our own links; false when nothing can be done with it. */
  onCodeRead: (text: string) => boolean
  /** While false the picture stands still behind a dark ground. */
  continueScan: boolean
  /** The picture goes on, but another code has to wait. */
  isBusy: boolean
  /** Where no camera works, the code is typed. */
  onTypeInstead: () => void
}

/** The camera with a window in which a customer's QR code belongs. Each code is taken once. */
export function QRCodeScanner({onCodeRead, continueScan, isBusy, onTypeInstead}: QRCodeScannerProps) {
  const [isAuthorized, askAgain] = useCameraPermission()
  const [size, setSize] = useState({width: 0, height: 0})
  const [showInvalidCode, setShowInvalidCode] = useState(false)
  const [hasFailed, setHasFailed] = useState(false)

  // The camera tells a code again and again while it is in sight.
  const isTaken = useRef(false)
  const passedOver = useRef('')
  useEffect(() => {
    if (continueScan && !isBusy) isTaken.current = false
  }, [continueScan, isBusy])

  const handleSuccess = ({text, origin}: QrReading) => {
    if (!text || isBusy || isTaken.current || text === passedOver.current) return
    // An iPhone sees far beyond the window.
    if (device.os === 'ios' && !isInWindow(origin, size)) return
    Vibration.vibrate(VIBRATION_MS)
    if (!isRedeemLink(text)) setShowInvalidCode(true)
    else if (onCodeRead(text)) isTaken.current = true
    else passedOver.current = text
  }

  if (isAuthorized === false) return <RequestPermissionBlock onOpenScannerPress={askAgain} />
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
    middleIcon={<ScanCodePicture width={120} height={120} />}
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
