import {createContext, useContext} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useCommonLabel} from '@/Component/displayable'
import {formatTime} from '@/Component/texts/format'
import {RefreshSVGIcon, TickSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, typography} from '@/Component/tokens'
import type {DisplayMessage} from '../messageModel'
import {DoubleTickIcon, LoadingSVGIcon} from './icons'

/** Sends a refused message again. */
export const SendAgainContext = createContext<(localId: string) => void>(() => undefined)

/**
 * Whether the pro's message is being sent, was sent, read or refused. "Sent" means that the back end has stored it, not
 * that it has reached the customer's phone. Flagged and withdrawn messages have no mark.
 */
export function DeliveryMark({message}: {message: DisplayMessage}) {
  const commonLabel = useCommonLabel()
  const sendAgain = useContext(SendAgainContext)
  const {_id, isOwner, sent, received, viewed, risk, deleted, refused} = message
  if (deleted || risk || !isOwner) return null
  if (refused) {
    return (
      <Touchable aria-label={commonLabel('sendAgain')} hitSlop={12} onPress={() => sendAgain(_id)}>
        <RefreshSVGIcon width={16} height={16} color={colorTokens.error} />
      </Touchable>
    )
  }
  if (!sent && !received) {
    return (
      <View role="img" aria-label={commonLabel('sending')}>
        <LoadingSVGIcon width={16} height={16} color={colorTokens.grey} />
      </View>
    )
  }
  return (
    <View role="img" aria-label={commonLabel(viewed ? 'read' : 'sent')} style={styles.ticks}>
      {sent && !received && <TickSVGIcon width={16} height={16} color={colorTokens.grey} />}
      {received && !viewed && <DoubleTickIcon color={colorTokens.grey} />}
      {viewed && <DoubleTickIcon color={colorTokens.vakoGreen} />}
    </View>
  )
}

export const TimeLabel = ({date}: {date: Date | undefined}) => <Text style={styles.time}>{formatTime(date)}</Text>

const styles = StyleSheet.create({
  ticks: {flexDirection: 'row'},
  time: {...typography.SmallLight, color: colorTokens.grey},
})
