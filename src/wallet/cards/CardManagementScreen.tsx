import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import type {ReactElement} from 'react'
import {Header} from '@/Component/bars/Header'
import {colorTokens, dimensions} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {BugReporter, navigationService, triggerSnackbar, useAppDispatch} from '@/core'
import {cards as cardService} from '@/platform/cards'
import {AddCardSheet} from './AddCardSheet'
import {BlankPage} from './BlankPage'
import {CardList} from './CardList'
import {ManageCard} from './ManageCard'
import {useCards, useChangeDefault, useRemoveCard} from './queries'
import {cardTexts} from './texts'

/** The cards with which the pro pays the marketplace's bills. */
export function CardManagementScreen() {
  const dispatch = useAppDispatch()
  const {cards, updateCache, isFetching, isError, refetch} = useCards()
  const [isAdding, setIsAdding] = useState(false)
  const [selectedId, setSelectedId] = useState<string>()
  useEffect(() => void cardService.init().catch(BugReporter.logError), [])

  const showSnackbar = (message: ReactElement, position?: number) =>
    dispatch(triggerSnackbar(message, undefined, true, false, position))
  const change = useChangeDefault(changed => {
    if (changed.default) showSnackbar(cardTexts.defaultSet, dimensions.snackbarPosition)
    setSelectedId(undefined)
    // At most one card is the default.
    updateCache({
      data: {
        paymentCards: cards.map(card => ({...card, default: card.id === changed.paymentCardId && changed.default})),
      },
    })
    void refetch()
  })
  const remove = useRemoveCard(reply => {
    const wasLast = cards.length === 1
    updateCache(reply)
    showSnackbar(cardTexts.removed, wasLast ? undefined : dimensions.snackbarPosition)
  })
  const removingId = remove.isLoading ? remove.variables?.paymentCardId : undefined
  const openForm = () => setIsAdding(true)

  return (
    <View style={styles.screen}>
      <Header title={cardTexts.manageCard} leftIconButtonType={{type: 'back', onPress: navigationService.goBack}} />
      {cards.length > 0 ? (
        <CardList cards={cards} removingId={removingId} onSelect={({id}) => setSelectedId(id)} onAdd={openForm} />
      ) : isFetching ? (
        <EntryLoading position="center" fullscreen />
      ) : isError ? (
        <TryAgain onPress={() => void refetch()} />
      ) : (
        <BlankPage onPress={openForm} />
      )}
      <ManageCard
        card={selectedId ? cards.find(({id}) => id === selectedId) : undefined}
        isBusy={change.isLoading || remove.isLoading}
        onChangeDefault={({id, default: isDefault}) => change.mutate({paymentCardId: id, default: !isDefault})}
        onRemove={({id}) => {
          if (!remove.isLoading) remove.mutate({paymentCardId: id})
        }}
        onClose={() => setSelectedId(undefined)}
      />
      <AddCardSheet
        visible={isAdding}
        savedCount={cards.length}
        onClose={() => setIsAdding(false)}
        onAdded={reply => {
          updateCache(reply)
          setIsAdding(false)
          showSnackbar(cardTexts.added, dimensions.snackbarPosition)
        }}
      />
    </View>
  )
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colorTokens.white}})
