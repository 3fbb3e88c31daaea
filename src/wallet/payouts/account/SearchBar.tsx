import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {SearchField} from '@/Component/fields/SearchField'
import {appColors, colorTokens, typography} from '@/Component/tokens'

const MAX_LENGTH = 299

interface SearchBarProps {
  term: string
  onChange: (term: string) => void
}

/** Filters the list of banks as the pro types. */
export function SearchBar({term, onChange}: SearchBarProps) {
  const {formatMessage} = useIntl()
  return (
    <View style={styles.row}>
      <SearchField
        autoCapitalize="none"
        value={term}
        onChange={text => {
          if (text.length <= MAX_LENGTH) onChange(text)
        }}
        placeholder={formatMessage({id: 'bankSelection.search.placeholder', defaultMessage: '搜尋銀行名稱及代碼'})}
      />
      <Touchable disabled={!term} hitSlop={12} onPress={() => onChange('')}>
        <Text style={[styles.cancel, !term && styles.idle]}>
          <FormattedMessage id="bankSelection.search.cancel" defaultMessage="取消" />
        </Text>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 12, padding: 16},
  cancel: {...typography.BodyRegular, color: appColors.main},
  idle: {color: colorTokens.grey20},
})
