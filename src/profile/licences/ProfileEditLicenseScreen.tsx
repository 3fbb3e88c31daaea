import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {useSteady, useTurnsTrue} from '@/Component/hooks'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {inOrder} from '@/Component/lists/sortable'
import {
  createLicense,
  deleteLicense,
  updateLicense,
  updateLicenseSequence,
  useAppDispatch,
  useAppSelector,
} from '@/core'
import type {ScreenProps} from '@/core'
import {readAgain} from '../actions'
import {closeSaved} from '../components/closeSaved'
import {MediaEditForm} from '../components/MediaEditForm'
import {SheetBottomContfirm} from '../components/SheetBottomContfirm'
import {TileScreen} from '../components/TileScreen'
import {useLayer} from '../components/useLayer'
import type {ProfileLicense, ProMedia} from '../requests'
import {selectProfileDetail} from '../selectors'
import {LicenseCard} from './LicenseCard'

const MOST_LICENSES = 3
const none: ProfileLicense[] = []

/** The licences of the open profile. Each change is stored at once, but for their order. */
export function ProfileEditLicenseScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const {id: profileId = '', profileLicenses} = useAppSelector(selectProfileDetail)
  const stored = profileLicenses ?? none
  const isUpdating = useAppSelector(state => state.supplier.profile.updatingLicense)
  const isSorted = useAppSelector(state => state.supplier.profile.updatedLicenseSequence)
  useTurnsTrue(isSorted, () => closeSaved(navigation))

  /** The chosen order; licences that were added since follow. */
  const [order, setOrder] = useState<readonly ProfileLicense['id'][]>([])
  const licenses = [...inOrder(stored, order), ...stored.filter(({id}) => !order.includes(id))]

  /** Without an id it is an addition that could not be stored. */
  const named = useLayer<Partial<ProfileLicense>>()
  const unwanted = useLayer<ProfileLicense['id']>()
  const edit = useSteady(named.open)
  const askToDelete = useSteady(unwanted.open)
  const {item} = named

  const add = ([picture]: ProMedia[]) => {
    if (picture) store({attachments: [picture.mediaUrl], licenseName: picture.subject})
  }
  /** What could not be stored is in the form again. */
  const store = ({id, attachments, licenseName}: Partial<ProfileLicense>) => {
    named.close()
    const options = {
      showLoading: true,
      showError: true,
      onFailureRead: () => named.open({id, attachments, licenseName}),
    }
    if (id === undefined) {
      dispatch(createLicense(profileId, {attachments, licenseName}, options))
    } else {
      const sequence = stored.findIndex(license => license.id === id)
      dispatch(updateLicense(id, {attachments, licenseName, sequence}, options))
    }
  }
  const giveUp = () => {
    named.close()
    if (item?.id === undefined) dispatch(readAgain())
  }
  return (
    <TileScreen
      title={title}
      tip={<FormattedMessage id="editProfile.profileEditLicense.description" defaultMessage="最多可上傳3項" />}
      items={licenses}
      renderTile={(license, position) => (
        <LicenseCard license={license} position={position} onEditPress={edit} onDeletePress={askToDelete} />
      )}
      onSort={sorted => setOrder(sorted.map(({id}) => id))}
      add={{
        type: 'license',
        limit: 1,
        disabled: stored.length >= MOST_LICENSES,
        onAdd: add,
        label: <FormattedMessage id="editProfile.profileEditLicense.add" defaultMessage="新增" />,
      }}
      save={{
        isSaving: isUpdating,
        label: <FormattedMessage id="editProfile.save" defaultMessage="儲存" />,
        onPress: () => dispatch(updateLicenseSequence(profileId, {ids: licenses.map(({id}) => id), mode: 'reorder'})),
      }}
      onBack={navigation.goBack}
      hasUnsaved={() => licenses.some((license, at) => license !== stored[at])}
    >
      <SlideLayer visible={named.isOpen} onBack={giveUp}>
        {item && (
          <MediaEditForm
            title={title}
            type="license"
            id={item.id}
            subject={item.licenseName}
            imageUrl={item.attachments?.[0] ?? ''}
            kept={stored.find(({id}) => id === item.id)?.licenseName ?? ''}
            onSave={({subject}) => store({...item, licenseName: subject})}
            onClose={giveUp}
          />
        )}
      </SlideLayer>
      <SheetBottomContfirm
        visible={unwanted.isOpen}
        onCancel={unwanted.close}
        title={confirmDelete}
        confirmLabel={confirmDelete}
        content={
          <FormattedMessage
            id="editProfile.profileEditLicense.deleteConfirmMsg"
            defaultMessage="是否確定刪除此證書？"
          />
        }
        onConfirm={() => {
          unwanted.close()
          if (unwanted.item !== undefined) dispatch(deleteLicense(unwanted.item, {showLoading: true}))
        }}
      />
    </TileScreen>
  )
}

const title = <FormattedMessage id="editProfile.profileEditLicense.header" defaultMessage="證書" />
const confirmDelete = (
  <FormattedMessage id="editProfile.profileEditLicense.deleteConfirmTitle" defaultMessage="確定刪除" />
)
