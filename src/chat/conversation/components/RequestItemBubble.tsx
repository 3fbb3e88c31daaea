import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {DocumentSVGIcon} from '@/Component/icons'
import {Touchable} from '@/Component/buttons/Touchable'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {navigationService, UniversalTracker} from '@/core'
import type {DisplayMessage} from '../messageModel'
import {chatComponentMessages} from '../texts'

interface RequestItemBubbleProps {
  message: DisplayMessage
  onLongPress: () => void
}

/** The beginning of a customer's request; a press opens all of it. */
export function RequestItemBubble({message: {richMessage = {}}, onLongPress}: RequestItemBubbleProps) {
  const open = () => {
    UniversalTracker.mpEventTrack('Requirement Clicked', {business_model: 'Lead'})
    navigationService.openAbove({
      routeName: 'RequestDetail',
      params: {requestId: richMessage.entityId, pageFrom: 'CHAT_MESSAGE'},
    })
  }
  return (
    <>
      <Touchable onPress={open} delayLongPress={300} onLongPress={onLongPress} style={styles.box}>
        <View style={styles.title}>
          <DocumentSVGIcon width={16} height={16} color={appColors.main} />
          <Text style={styles.titleText}>
            <FormattedMessage {...chatComponentMessages.customerRequirement} />
          </Text>
        </View>
        {!!richMessage.description && (
          <Text numberOfLines={2} style={styles.description}>
            {richMessage.description}
          </Text>
        )}
      </Touchable>
      {!!richMessage.additionalMessage && <Text style={styles.additional}>{richMessage.additionalMessage}</Text>}
    </>
  )
}

const styles = StyleSheet.create({
  box: {
    padding: 12,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
    backgroundColor: colorTokens.white,
  },
  title: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  titleText: {...typography.BodyTitle},
  description: {...typography.SmallLight, color: colorTokens.grey, marginTop: 4},
  additional: {...typography.BodyLight, marginTop: 8, marginHorizontal: 4},
})
