import {memo, useState} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {APP_TYPE} from '@/buildSettings'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {delayAction} from '@/Component/hooks'
import {RightSVGIcon} from '@/Component/icons'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {QuotePriceLabel} from '@/Component/texts/QuotePriceLabel'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import type {SupplierItem} from '@/profile'
import {TruncatedText} from './TruncatedText'
import {sectionStyles} from './styles'

export interface PriceItemProps {
  priceItem: SupplierItem
  /** Called by the enquiry button, which only the customers' app has. */
  onEnquiryPress?: (item: SupplierItem) => void
  isHomeCare?: boolean
}

const canEnquire = APP_TYPE === 'consumer'

/** The unit of a price, such as a lesson. For home care's monthly prices the label is a code. */
function unitOf({priceType, unit}: SupplierItem, isHomeCare: boolean) {
  if (isHomeCare && unit?.label === 'MONTH') {
    return <FormattedMessage id="dedivevEvuDetail.priceListSection.month" defaultMessage="月" />
  }
  return priceType === 'FIXED' ? unit?.label : undefined
}

/** One service with its price. A long description is cut off, and shown in full in a sheet. */
export const PriceItem = memo(function PriceItem({priceItem, onEnquiryPress, isHomeCare = false}: PriceItemProps) {
  const {subject, description = '', priceType, price} = priceItem
  const [isCut, setIsCut] = useState(false)
  const [isSheetOpen, setIsSheetOpen] = useState(false)
  const close = () => setIsSheetOpen(false)
  const enquire = () => {
    close()
    // Lets this sheet close before the caller opens the next one.
    delayAction(() => onEnquiryPress?.(priceItem), isSheetOpen ? 850 : 300)
  }
  return (
    <View style={sectionStyles.card}>
      <View style={styles.titleRow}>
        <Text style={styles.subject}>{subject}</Text>
        <View style={styles.price}>
          <QuotePriceLabel
            priceType={priceType}
            price={price ? price / 100 : undefined}
            priceInfo={unitOf(priceItem, isHomeCare)}
            textStyle={typography.Small}
          />
        </View>
      </View>
      {!!description && (
        <TruncatedText lines={2} onMeasured={setIsCut} style={styles.description}>
          {description}
        </TruncatedText>
      )}
      {(isCut || canEnquire) && (
        <View style={styles.actions}>
          {isCut ? (
            <Touchable hitSlop={8} onPress={() => setIsSheetOpen(true)} style={styles.more}>
              <Text style={styles.moreText}>
                <FormattedMessage id="dedivevEvuDetail.priceListSection.detailBtn" defaultMessage="詳情" />
              </Text>
              <RightSVGIcon width={16} height={16} />
            </Touchable>
          ) : (
            <View />
          )}
          {canEnquire && (
            <Button
              color="white"
              variant="outlined"
              size="small"
              label={<FormattedMessage id="dedivevEvuDetail.priceListSection.enquiryBtn" defaultMessage="查詢" />}
              customLabelColor={colorTokens.vakoRed}
              customButtonContainerStyle={styles.enquiry}
              onPress={enquire}
            />
          )}
        </View>
      )}
      {isCut && (
        <SheetBottom
          visible={isSheetOpen}
          label={<FormattedMessage id="dedivevEvuDetail.priceListSection.serviceDetail" defaultMessage="服務詳情" />}
          onBackdropPress={close}
          onClosedPress={close}
        >
          <ScrollView
            style={styles.sheet}
            contentContainerStyle={[styles.sheetContent, !canEnquire && styles.sheetEnd]}
          >
            <Text style={typography.BodyTitle}>{subject}</Text>
            <Text style={styles.wholeText}>{description}</Text>
          </ScrollView>
          {canEnquire && (
            <FooterButtonWrapper>
              <Button
                label={<FormattedMessage id="dedivevEvuDetail.priceListSection.contactPro" defaultMessage="聯絡專家" />}
                onPress={enquire}
              />
            </FooterButtonWrapper>
          )}
        </SheetBottom>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  titleRow: {flexDirection: 'row', alignItems: 'flex-start'},
  subject: {...typography.Small, flex: 1, paddingRight: 8},
  price: {maxWidth: '60%'},
  description: {...typography.SmallLight, color: colorTokens.grey},
  actions: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 'auto'},
  more: {flexDirection: 'row', alignItems: 'center', columnGap: 4},
  moreText: {...typography.Tiny, textDecorationLine: 'underline'},
  enquiry: {height: 34, minWidth: 66, paddingHorizontal: 0, paddingVertical: 0},
  sheet: {flexGrow: 0, flexShrink: 1},
  sheetContent: {paddingVertical: 24, paddingHorizontal: 16},
  sheetEnd: {paddingBottom: dimensions.screenSafeAreaBottom},
  wholeText: {...typography.BodyLight, color: colorTokens.grey, marginTop: 8},
})
