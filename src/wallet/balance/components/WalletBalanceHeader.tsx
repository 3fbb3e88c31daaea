import type {ReactElement} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {useCommonLabel} from '@/Component/displayable'
import {colorTokens, gradientColor, typography} from '@/Component/tokens'
import {Gradient} from '@/platform/gradient'
import {CoinPicture} from './pictures'

interface WalletBalanceHeaderProps {
  heading: ReactElement
  /** An empty string until the balance is loaded. */
  currentCredit: number | string
  currentFreeCredit: number | string
  expiringCreditsMessage?: string | null
  /** Set if the balance could not be loaded. */
  onRetry?: () => void
}

export function WalletBalanceHeader(props: WalletBalanceHeaderProps) {
  const commonLabel = useCommonLabel()
  return (
    <Gradient {...gradientColor.gradient8} style={styles.block}>
      <Text role="heading" style={styles.heading}>
        {props.heading}
      </Text>
      <View style={styles.row}>
        <CoinPicture />
        <Text style={styles.credits}>{props.currentCredit}</Text>
        {props.onRetry && <Button size="small" color="white" label={commonLabel('retry')} onPress={props.onRetry} />}
        {Number(props.currentFreeCredit) > 0 && (
          <Text style={styles.free}>
            •{' '}
            <FormattedMessage
              id="wallet.accountHistory.credit.includedFreeCredit"
              defaultMessage="包括{number}免費金幣"
              values={{number: props.currentFreeCredit}}
            />
          </Text>
        )}
      </View>
      {!!props.expiringCreditsMessage && <Text style={styles.expiring}>{props.expiringCreditsMessage}</Text>}
    </Gradient>
  )
}

const styles = StyleSheet.create({
  block: {margin: 16, padding: 20, borderRadius: 20, rowGap: 12},
  heading: {...typography.BodyRegular, color: colorTokens.white},
  row: {flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', columnGap: 8, minHeight: 40},
  credits: {...typography.HeadlineS, color: colorTokens.white},
  free: {...typography.BodyLight, color: colorTokens.white},
  expiring: {
    ...typography.SmallLight,
    color: colorTokens.white,
    alignSelf: 'flex-start',
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: colorTokens.white60,
    borderRadius: 8,
  },
})
