import {ScrollView, StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {Ripple} from '@/Component/buttons/Ripple'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {RippleIconButton} from '@/Component/buttons/RippleIconButton'
import {useCommonLabel} from '@/Component/displayable'
import {useOnTurnTrue} from '@/Component/hooks'
import {PlusSVGIcon, RightSVGIcon} from '@/Component/icons'
import {EmptyQuotesPicture} from '@/Component/pictures/pictures'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {Notice} from '@/Component/waiting/Notice'
import {triggerSnackbar, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {useLayer} from '../../components/useLayer'
import type {SupplierItem} from '../../requests'
import {ItemPrice} from '../price-list/ItemPrice'
import {useOpenProfile} from '../useOpenProfile'
import {PriceItemSheet} from './PriceItemSheet'
import {ProfileEditPageWrapper} from './ProfileEditPageWrapper'

const header = <FormattedMessage id="editProfile.profileEditPriceListScreen.header" defaultMessage="服務收費" />
const oldestFirst = (a: SupplierItem, b: SupplierItem) =>
  String(a.id).localeCompare(String(b.id), 'en', {numeric: true})

/** The price list on a separate screen. Its items are saved one by one. */
export function ProfileEditPriceListScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const commonLabel = useCommonLabel()
  const {id: profileId, supplierItems} = useOpenProfile('id', 'supplierItems')
  const form = useLayer<SupplierItem | undefined>()
  useOnTurnTrue(
    useAppSelector(state => state.supplier.profile.updatedPriceItem),
    form.close,
  )
  useOnTurnTrue(
    useAppSelector(state => state.supplier.profile.deletedPriceItem),
    () => {
      form.close()
      dispatch(
        triggerSnackbar(
          <FormattedMessage
            id="editProfile.profileEditPriceListScreen.deleteSuccess"
            defaultMessage="已刪除收費項目"
          />,
          null,
          true,
          false,
          dimensions.fabAbsoluteBottom,
        ),
      )
    },
  )
  const leave = () => {
    navigation.goBack()
    dispatch(
      triggerSnackbar(
        <FormattedMessage
          id="editProfile.sectoinSaved"
          defaultMessage="{section} 編輯成功"
          values={{section: header}}
        />,
        null,
        true,
        false,
        24,
      ),
    )
  }
  return (
    <ProfileEditPageWrapper
      goBack={navigation.goBack}
      header={header}
      rightComponent={
        <RippleIconButton icon={<PlusSVGIcon />} aria-label={commonLabel('add')} onPress={() => form.open(undefined)} />
      }
    >
      <ScrollView style={styles.page} contentContainerStyle={styles.rows}>
        {[...(supplierItems ?? [])].sort(oldestFirst).map(item => (
          <Ripple key={item.id} onPress={() => form.open(item)} style={styles.row}>
            <Text style={styles.subject}>{item.subject}</Text>
            <ItemPrice item={item} />
            <RightSVGIcon />
          </Ripple>
        ))}
        {!supplierItems?.length && (
          <Notice picture={<EmptyQuotesPicture />}>
            <FormattedMessage
              id="editProfile.profileEditPriceListScreen.noPriceItem"
              defaultMessage="暫時未有服務收費"
            />
          </Notice>
        )}
      </ScrollView>
      <FooterButtonWrapper>
        <RippleButton
          onPress={leave}
          label={<FormattedMessage id="editProfile.profileEditPriceListScreen.save" defaultMessage="儲存" />}
        />
      </FooterButtonWrapper>
      <PriceItemSheet visible={form.isOpen} item={form.item} profileId={profileId} onClose={form.close} />
    </ProfileEditPageWrapper>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1},
  rows: {flexGrow: 1, paddingVertical: 24, paddingHorizontal: 16, rowGap: 8},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
  },
  subject: {...typography.BodyRegular, flex: 1},
})
