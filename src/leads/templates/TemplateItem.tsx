import {memo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Divider} from '@/Component/lists/Divider'
import {AttachSVGIcon, RightSVGIcon} from '@/Component/icons'
import {QuotePriceLabel} from '@/Component/texts/QuotePriceLabel'
import {Ripple} from '@/Component/buttons/Ripple'
import {colorTokens, typography} from '@/Component/tokens'
import {navigationService} from '@/core'
import type {QuoteTemplate} from '../requests'

export const TemplateItem = memo(function TemplateItem({template}: {template: QuoteTemplate}) {
  const {id, name, attachments} = template
  return (
    <>
      <Ripple
        style={styles.row}
        onPress={() => navigationService.navigate({routeName: 'QuoteTemplateEdit', params: {templateId: id}})}
      >
        <View style={styles.texts}>
          <View style={styles.title}>
            {Array.isArray(attachments) && attachments.length > 0 && (
              <AttachSVGIcon width={16} height={16} color={colorTokens.grey50} />
            )}
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
          </View>
          <QuotePriceLabel {...template} ellipsis textStyle={styles.price} />
        </View>
        <RightSVGIcon width={16} height={16} color={colorTokens.grey} />
      </Ripple>
      <Divider />
    </>
  )
})

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16, padding: 16},
  texts: {flex: 1, minWidth: 0, rowGap: 4},
  title: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  name: {...typography.BodyTitle, flexShrink: 1},
  price: {...typography.SmallLight, color: colorTokens.grey50},
})
