import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {colorsV1, colorTokens, primaryColor, typography} from '@/Component/tokens'
import {Path, Svg} from '@/platform/svg'

/** Side length of the scan window. */
export const scanSquareSize = 272

interface ScanerMaskProps {
  width: number
  height: number
  /** Hides the camera's picture. */
  disabled: boolean
  /** Replaces the scanning tip with a button to type the code, for when the camera has failed. */
  onTypeInstead?: () => void
}

/** Dims the camera's picture except for the scan window in the middle. */
export function ScanerMask({width, height, disabled, onTypeInstead}: ScanerMaskProps) {
  const left = (width - scanSquareSize) / 2
  const top = (height - scanSquareSize) / 2
  if (!width) return <View style={[StyleSheet.absoluteFill, styles.ground]} />
  return (
    <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, disabled && styles.ground]}>
      <View pointerEvents="none" style={[styles.dim, {left: left - REACH, top: top - REACH}]} />
      <View pointerEvents="none" style={[styles.corners, {left, top}]}>
        <Svg width={scanSquareSize} height={scanSquareSize} fill="none">
          <Path d={CORNERS} stroke={primaryColor} strokeWidth={4} strokeLinecap="round" />
        </Svg>
      </View>
      <View pointerEvents="box-none" style={[styles.below, {top: top + scanSquareSize + (onTypeInstead ? 12 : 24)}]}>
        {onTypeInstead ? (
          <Button
            size="small"
            color="appColor"
            label={<FormattedMessage id="redeemView.enterRedemptionCode" defaultMessage="輸入兌換碼" />}
            onPress={onTypeInstead}
          />
        ) : (
          <Text style={styles.tip}>
            <FormattedMessage id="qrCodeScanner.scrannerTip" defaultMessage="請將二維碼放進框內掃描" />
          </Text>
        )}
      </View>
    </View>
  )
}

const RADIUS = 16
const CORNERS =
  'M2 32V18A16 16 0 0 1 18 2H32M240 2H254A16 16 0 0 1 270 18V32M270 240V254A16 16 0 0 1 254 270H240M32 270H18A16 16 0 0 1 2 254V240'
/** Width of the dimmed frame around the scan window, larger than any phone. */
const REACH = 1000

const styles = StyleSheet.create({
  ground: {backgroundColor: colorsV1.surfaceBlack},
  // The border dims all four sides and leaves a window with round corners.
  dim: {
    position: 'absolute',
    width: scanSquareSize + 2 * REACH,
    height: scanSquareSize + 2 * REACH,
    borderWidth: REACH,
    borderRadius: REACH + RADIUS,
    borderColor: colorsV1.surfaceBlack,
    opacity: 0.5,
  },
  corners: {position: 'absolute'},
  below: {position: 'absolute', left: 16, right: 16, alignItems: 'center'},
  tip: {...typography.BodyRegular, color: colorTokens.white, textAlign: 'center'},
})
