import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {EmptyQuotesPicture} from '@/Component/pictures/pictures'
import {colorTokens, typography} from '@/Component/tokens'

export const EmptyState = () => (
  <View style={styles.container}>
    <EmptyQuotesPicture width={120} height={120} />
    <Text style={styles.text}>
      <FormattedMessage id="quoteTemplate.noTemplate" defaultMessage="暫時未有報價模本" />
    </Text>
  </View>
)

const styles = StyleSheet.create({
  container: {alignItems: 'center', paddingTop: 160, paddingHorizontal: 32, rowGap: 16},
  text: {...typography.BodyLight, color: colorTokens.grey50, textAlign: 'center'},
})
