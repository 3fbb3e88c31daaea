import {memo, useCallback, useDeferredValue, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {Touchable} from '@/Component/buttons/Touchable'
import {useStableCallback} from '@/Component/hooks'
import {FlashList} from '@/Component/lists/FlashList'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {NoSearchResult} from '@/jobs/components'
import {fetchBankList} from '../actions'
import type {BankListItem} from '../requests'
import {bankText} from './BankSelectOption'
import {SearchBar} from './SearchBar'

/** For the search: ignores upper and lower case, and the two ways to write 滙. */
const normalize = (text: string) => text.trim().toLowerCase().replaceAll('滙', '匯')

/** A bank without a name cannot be chosen. */
const search = (banks: readonly BankListItem[], term: string) => {
  const query = normalize(term)
  return banks.filter(({value, label}) => label && (normalize(label).includes(query) || value?.includes(query)))
}

/** All banks that earnings can be sent to. */
export function BankSelectionScreen({navigation, route}: ScreenProps<{onSelect?: (bank: BankListItem) => void}>) {
  const [term, setTerm] = useState('')
  // Deferred, so that filtering the list does not slow down the typing.
  const deferredTerm = useDeferredValue(term)
  const select = useStableCallback((bank: BankListItem) => {
    route.params?.onSelect?.(bank)
    navigation.goBack()
  })
  return (
    <View style={styles.screen}>
      <StaticNavbar
        showLeft
        showCloseIcon
        leftAction={navigation.goBack}
        position="relative"
        navTitle={<FormattedMessage id="bankSelection.navTitle" defaultMessage="銀行名稱" />}
      />
      <SearchBar term={term} onChange={setTerm} />
      <BankList term={deferredTerm} onSelect={select} />
    </View>
  )
}

const BankList = memo(function BankList({term, onSelect}: {term: string; onSelect: (bank: BankListItem) => void}) {
  const dispatch = useAppDispatch()
  const banks = useAppSelector(state => state.payout.bankList)
  const isFetching = useAppSelector(state => state.payout.fetchingBankList)
  const renderItem = useCallback(({item}: {item: BankListItem}) => <Bank bank={item} onSelect={onSelect} />, [onSelect])

  if (banks.length > 0) {
    return (
      <FlashList
        data={search(banks, term)}
        renderItem={renderItem}
        keyExtractor={keyExtractor}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        ListEmptyComponent={NoSearchResult}
      />
    )
  }
  return isFetching ? <LoadingScreen /> : <TryAgain onPress={() => dispatch(fetchBankList())} />
})

const Bank = memo(function Bank({bank, onSelect}: {bank: BankListItem; onSelect: (bank: BankListItem) => void}) {
  return (
    <Touchable isWithoutFeedback={false} onPress={() => onSelect(bank)} style={styles.bank}>
      <Text style={typography.BodyLight}>{bankText(bank)}</Text>
    </Touchable>
  )
})

const keyExtractor = ({value, label}: BankListItem) => value || label

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
  list: {paddingHorizontal: 16, paddingBottom: dimensions.screenSafeAreaBottom},
  bank: {minHeight: 52, paddingVertical: 14, borderBottomWidth: 1, borderBottomColor: colorTokens.grey10},
})
