import {StyleSheet, Text, TextInput, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {SearchSVGIcon} from '@/Component/icons'
import {appColors, colorTokens, placeholderColor, typography} from '@/Component/tokens'

const LONGEST = 299

interface SearchBarProps {
  term: string
  onChange: (term: string) => void
}

/** Narrows the list of banks as one types. */
export function SearchBar({term, onChange}: SearchBarProps) {
  const {formatMessage} = useIntl()
  const placeholder = formatMessage({id: 'bankSelection.search.placeholder', defaultMessage: '搜尋銀行名稱及代碼'})
  return (
    <View style={styles.row}>
      <View style={styles.pill}>
        <SearchSVGIcon width={20} height={20} color={appColors.main} />
        <TextInput
          value={term}
          onChangeText={text => {
            if (text.length <= LONGEST) onChange(text)
          }}
          autoCorrect={false}
          autoCapitalize="none"
          returnKeyType="search"
          role="searchbox"
          aria-label={placeholder}
          placeholder={placeholder}
          placeholderTextColor={placeholderColor}
          underlineColorAndroid="transparent"
          style={styles.input}
        />
      </View>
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
  pill: {flex: 1, flexDirection: 'row', alignItems: 'center', columnGap: 8, height: 46, paddingHorizontal: 12, borderRadius: 23, backgroundColor: colorTokens.grey5},
  input: {...typography.BodyLight, flex: 1, minWidth: 0, height: 46, padding: 0},
  cancel: {...typography.BodyRegular, color: appColors.main},
  idle: {color: colorTokens.grey20},
})
