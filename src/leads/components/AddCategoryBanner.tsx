import {useEffect, useState} from 'react'
import {Animated, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {useOnTurnTrue} from '@/Component/hooks'
import {colorTokens, colorsV1, nativeDriver, typography} from '@/Component/tokens'
import {
  acceptPendingActions,
  clearPendingActionsSuccess,
  clearSnackbar,
  declinePendingActions,
  triggerSnackbar,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import type {PendingAction} from '../requests'
import {selectAnsweringProposal, selectProposalAccepted, selectProposals} from '../selectors'

const FADE_MS = 700

/** Shows the first pending proposal of the marketplace, such as a service to add, for the pro to accept or decline. */
export function AddCategoryBanner() {
  const dispatch = useAppDispatch()
  const isAnswering = useAppSelector(selectAnsweringProposal)
  const {proposal, opacity, isLeaving} = useShownProposal()
  useAcceptedMessage()

  if (!proposal) return null
  const answer = (action: typeof acceptPendingActions | typeof declinePendingActions) => {
    dispatch(clearSnackbar())
    dispatch(action(proposal.id))
  }
  const isBusy = isAnswering || isLeaving
  return (
    <View style={styles.band}>
      <Animated.View style={[styles.row, {opacity}]}>
        <View style={styles.texts}>
          <Text style={styles.subject}>{proposal.subject}</Text>
          <Text style={styles.service}>{proposal.contentAbbr}</Text>
        </View>
        <Button
          variant="outlined"
          color="appColor"
          size="tiny"
          disabled={isBusy}
          label={<FormattedMessage id="addCategoryBanner.reject" defaultMessage="跳過" />}
          onPress={() => answer(declinePendingActions)}
        />
        <Button
          color="appColor"
          size="tiny"
          disabled={isBusy}
          label={<FormattedMessage id="addCategoryBanner.accept" defaultMessage="可以" />}
          onPress={() => answer(acceptPendingActions)}
        />
      </Animated.View>
    </View>
  )
}

/** The first pending proposal. When it has been answered, it fades out before the next one fades in. */
function useShownProposal() {
  const first = useAppSelector(selectProposals)[0]
  const [proposal, setProposal] = useState<PendingAction | undefined>(first?.contentAbbr ? first : undefined)
  const [opacity] = useState(() => new Animated.Value(proposal ? 1 : 0))

  const isLeaving = proposal !== undefined && first !== undefined && first.id !== proposal.id

  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(opacity, {toValue, duration: FADE_MS, useNativeDriver: nativeDriver})

    if (!first) {
      opacity.setValue(0)
      setProposal(undefined)
      return undefined
    }
    if (first.id === proposal?.id) {
      setProposal(first)
      fade(1).start()
      return undefined
    }
    if (!proposal) {
      // A hidden banner stays hidden if the proposal names no service.
      if (first.contentAbbr) setProposal(first)
      return undefined
    }
    const leave = fade(0)
    leave.start(({finished}) => {
      if (finished) setProposal(first)
    })
    return () => leave.stop()
  }, [first, proposal, opacity])

  return {proposal, opacity, isLeaving}
}

function useAcceptedMessage() {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  useOnTurnTrue(useAppSelector(selectProposalAccepted), () => {
    const message = formatMessage({
      id: 'addCategoryBanner.successMessage',
      defaultMessage: '成功加入此服務到你的檔案內',
    })
    dispatch(triggerSnackbar(message, () => dispatch(clearPendingActionsSuccess())))
  })
}

const styles = StyleSheet.create({
  band: {
    backgroundColor: colorTokens.white,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colorsV1.primarySupplierColor,
  },
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 8, paddingHorizontal: 16, paddingVertical: 12},
  texts: {flex: 1, rowGap: 2},
  subject: {...typography.SmallLight, color: colorTokens.grey},
  service: {...typography.BodyTitle},
})
