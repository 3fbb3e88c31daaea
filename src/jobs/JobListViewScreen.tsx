import {StyleSheet} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import {CardSVGIcon} from '@/Component/icons'
import {KeyboardAvoidingView} from '@/Component/layout/KeyboardAvoidingView'
import {colorTokens} from '@/Component/tokens'
import {navigationService, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {JobTypePicker} from './components/JobTypePicker'
import type {JobType} from './components/JobTypePicker'
import {OrderPanel} from './orders/OrderPanel'
import {QuotedPanel} from './quoted/QuotedPanel'
import {selectLocale} from './selectors'

/** The second home tab: the jobs the pro has quoted for, and the orders. */
export function JobListViewScreen({route, navigation}: ScreenProps<{tab?: JobType}>) {
  // Taken from the route instead of a state, so that a link can switch the list while the screen is open.
  const type = route.params?.tab === 'order' ? 'order' : 'quoted'
  return (
    <KeyboardAvoidingView style={styles.screen}>
      <Header
        hideBottomBorder
        title={<FormattedMessage id="jobListViewScreen.pageHeader" defaultMessage="我的項目" />}
        flexNum={headerShares}
        rightComponent={type === 'order' && <AccountButton />}
      />
      <JobTypePicker selected={type} onPress={tab => navigation.setParams({tab})} />
      {type === 'order' ? <OrderPanel link={route.params} /> : <QuotedPanel />}
    </KeyboardAvoidingView>
  )
}

const openAccount = () => navigationService.navigate({routeName: 'PayoutManagement'})

/** Opens the payouts. Only "zh-hk" has a label short enough to fit beside the icon. */
function AccountButton() {
  const {formatMessage} = useIntl()
  const name = formatMessage({id: 'jobListViewScreen.account', defaultMessage: '帳戶'})
  const hasLabel = useAppSelector(selectLocale) === 'zh-hk'
  return (
    <Button
      size="tiny"
      color="appColor"
      leftIcon={cardIcon}
      customIconColor={colorTokens.white}
      label={hasLabel ? name : undefined}
      aria-label={name}
      onPress={openAccount}
    />
  )
}

const cardIcon = <CardSVGIcon />
const headerShares = {left: 1, center: 1, right: 1}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
