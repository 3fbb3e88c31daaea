import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {useStableCallback} from '@/Component/hooks'
import {deletePriceItem, useAppDispatch} from '@/core'
import {AddButton} from '../../components/AddButton'
import {SheetBottomContfirm} from '../../components/SheetBottomContfirm'
import {useLayer} from '../../components/useLayer'
import {RenderSection} from '../../form/supplementary/RenderSection'
import type {ProfileId, SupplierItem} from '../../requests'
import {useOpenProfile} from '../useOpenProfile'
import {PriceItemCard} from './PriceItemCard'
import {PriceItemForm} from './PriceItemForm'

const confirmDelete = <FormattedMessage id="editProfile.priceList.deleteConfirmTitle" defaultMessage="確定刪除" />

/** The prices of the pro's services. Each item is saved on its own. */
export function PriceList() {
  const dispatch = useAppDispatch()
  const {id: profileId, supplierItems} = useOpenProfile('id', 'supplierItems')
  const form = useLayer<SupplierItem | undefined>()
  const [deletedId, setDeletedId] = useState<ProfileId>()

  const edit = useStableCallback((item?: SupplierItem) => form.open(item))
  const remove = () => {
    setDeletedId(undefined)
    if (deletedId !== undefined) dispatch(deletePriceItem(deletedId))
  }
  return (
    <RenderSection
      header={<FormattedMessage id="editProfile.priceList.header" defaultMessage="服務收費" />}
      description={
        <FormattedMessage
          id="editProfile.priceList.description"
          defaultMessage="列出服務收費，讓客戶更了解你的服務。"
        />
      }
    >
      <View style={styles.items}>
        {supplierItems?.map(item => (
          <PriceItemCard key={item.id} item={item} onEdit={edit} onDelete={setDeletedId} />
        ))}
        <AddButton
          label={<FormattedMessage id="editProfile.priceList.add" defaultMessage="新增" />}
          onPress={() => edit()}
        />
      </View>
      <PriceItemForm visible={form.isOpen} profileId={profileId} item={form.item} onClose={form.close} />
      <SheetBottomContfirm
        visible={deletedId !== undefined}
        title={confirmDelete}
        confirmLabel={confirmDelete}
        content={
          <FormattedMessage id="editProfile.priceList.deleteConfirmMsg" defaultMessage="是否確定刪除此收費項目？" />
        }
        onCancel={() => setDeletedId(undefined)}
        onConfirm={remove}
      />
    </RenderSection>
  )
}

const styles = StyleSheet.create({items: {marginTop: 8, rowGap: 8}})
