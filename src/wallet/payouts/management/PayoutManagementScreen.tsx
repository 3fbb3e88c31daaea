import {useFocusEffect} from '@react-navigation/native'
import {useCallback} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {LeftSVGIcon} from '@/Component/icons'
import {appColors, colorTokens} from '@/Component/tokens'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {Notice} from '@/Component/waiting/Notice'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {fetchContractProfiles, useAppDispatch, useAppSelector} from '@/core'
import {ComingDealPicture} from '@/jobs/components'
import {statusBar} from '@/platform/status-bar'
import {TopBar} from '../../TopBar'
import {EarningsList} from './EarningsList'
import {useIsSeller} from './useEarnings'

/** The earnings from deals and their transfers, for pros who sell deals. */
export function PayoutManagementScreen() {
  const isSeller = useIsSeller()
  return (
    <View style={styles.screen}>
      {isSeller ? <SellerBar /> : <TopBar title={title} />}
      {isSeller ? <EarningsList /> : isSeller === false ? <NoProfile /> : <LoadingScreen />}
    </View>
  )
}

const title = <FormattedMessage id="payoutManagement.header" defaultMessage="賬戶" />

/** Has the colour of the header below it. The text of the status bar is white while the screen is in front. */
function SellerBar() {
  useFocusEffect(
    useCallback(() => {
      statusBar.setStyle('light-content')
      return () => statusBar.setStyle('dark-content')
    }, []),
  )
  return (
    <TopBar
      title={title}
      leftIconComponent={<LeftSVGIcon color={colorTokens.white} />}
      navTitleStyle={styles.title}
      barStyles={styles.bar}
    />
  )
}

function NoProfile() {
  const dispatch = useAppDispatch()
  const error = useAppSelector(state => state.supplier.profile.contractProfilesError)
  // A failed request does not mean that the pro sells no deals.
  if (error) return <TryAgain error={error} onPress={() => dispatch(fetchContractProfiles())} />
  return (
    <Notice picture={<ComingDealPicture />}>
      <FormattedMessage
        id="payoutManagement.noProfileMessage"
        defaultMessage="抱歉！你的個人檔案暫時未適用於此版面即將推出，敬請留意！"
      />
    </Notice>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  bar: {backgroundColor: appColors.main, borderBottomColor: appColors.main},
  title: {color: colorTokens.white},
})
