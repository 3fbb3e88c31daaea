import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {FlagSVGIcon} from '../icons'
import {appColors, colorTokens, typography} from '../tokens'

export const EndOfList = memo(function EndOfList() {
  return (
    <View style={styles.footer}>
      <FlagSVGIcon width={32} height={32} color={appColors.main} />
      <Text style={styles.text}>
        <FormattedMessage id="componentV2.endOfList.content" defaultMessage="已顯示全部" />
      </Text>
    </View>
  )
})

const styles = StyleSheet.create({
  footer: {alignItems: 'center', paddingVertical: 24},
  text: {...typography.BodyRegular, color: colorTokens.grey, marginTop: 8},
})
