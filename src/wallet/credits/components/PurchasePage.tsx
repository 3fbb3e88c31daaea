import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {appColors, colorTokens, dimensions} from '@/Component/tokens'
import {PullToRefresh} from '@/platform/pull-to-refresh'
import {TopBar} from '../../TopBar'
import {Footer} from './Footer'

interface PurchasePageProps {
  isLoading: boolean
  onRefresh: () => void
  /** What is for sale. */
  children?: ReactNode
  /** Dialogs and notices on top of the page. */
  above?: ReactNode
}

/** The frame of the purchase screen, the same on iPhones and Android phones. */
export const PurchasePage = ({isLoading, onRefresh, children, above}: PurchasePageProps) => (
  <View style={styles.screen}>
    <TopBar title={<FormattedMessage id="wallet.buyCredit.navTitle" defaultMessage="充值 Vako 金幣" />} />
    <ScrollView
      keyboardShouldPersistTaps="handled"
      refreshControl={<PullToRefresh refreshing={isLoading} onRefresh={onRefresh} color={appColors.main} />}
      contentContainerStyle={styles.content}
    >
      {children && <View style={styles.sale}>{children}</View>}
      <Footer />
    </ScrollView>
    {above}
  </View>
)

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.greyBackground},
  content: {rowGap: 8, paddingBottom: dimensions.screenSafeAreaBottom},
  sale: {padding: 16, rowGap: 12, backgroundColor: colorTokens.white},
})
