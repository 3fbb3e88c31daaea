import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {useStableCallback, useOnTurnTrue} from '@/Component/hooks'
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
import {refetchProfile} from '../actions'
import {closeAfterSave} from '../components/closeAfterSave'
import {MediaEditForm} from '../components/MediaEditForm'
import {SheetBottomContfirm} from '../components/SheetBottomContfirm'
import {TileScreen} from '../components/TileScreen'
import {useLayer} from '../components/useLayer'
import type {ProfileLicense, ProMedia} from '../requests'
import {selectProfileDetail} from '../selectors'
import {LicenseCard} from './LicenseCard'

const MAX_LICENSES = 3
const none: ProfileLicense[] = []

/** Edits the licences of the open profile. Every change is saved at once, except for their order. */
export function ProfileEditLicenseScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const {id: profileId = '', profileLicenses} = useAppSelector(selectProfileDetail)
  const stored = profileLicenses ?? none
  const isUpdating = useAppSelector(state => state.supplier.profile.updatingLicense)
  const isSorted = useAppSelector(state => state.supplier.profile.updatedLicenseSequence)
  useOnTurnTrue(isSorted, () => closeAfterSave(navigation))

  /** The order that the pro has chosen. Licences added since then come last. */
  const [order, setOrder] = useState<readonly ProfileLicense['id'][]>([])
  const licenses = [...inOrder(stored, order), ...stored.filter(({id}) => !order.includes(id))]

  /** The licence whose name is being edited. Without an id it is a new one that failed to save. */
  const editing = useLayer<Partial<ProfileLicense>>()
  const deletion = useLayer<ProfileLicense['id']>()
  const edit = useStableCallback(editing.open)
  const askToDelete = useStableCallback(deletion.open)
  const {item} = editing

  const addLicense = ([picture]: ProMedia[]) => {
    if (picture) saveLicense({attachments: [picture.mediaUrl], licenseName: picture.subject})
  }
  /** Saves a licence. If that fails, the form opens again with what was typed. */
  const saveLicense = ({id, attachments, licenseName}: Partial<ProfileLicense>) => {
    editing.close()
    const options = {
      showLoading: true,
      showError: true,
      onErrorClosed: () => editing.open({id, attachments, licenseName}),
    }
    if (id === undefined) {
      dispatch(createLicense(profileId, {attachments, licenseName}, options))
    } else {
      const sequence = stored.findIndex(license => license.id === id)
      dispatch(updateLicense(id, {attachments, licenseName, sequence}, options))
    }
  }
  const cancelEditing = () => {
    editing.close()
    // A new licence that failed to save may have been stored anyway.
    if (item?.id === undefined) dispatch(refetchProfile())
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
        disabled: stored.length >= MAX_LICENSES,
        onAdd: addLicense,
        label: <FormattedMessage id="editProfile.profileEditLicense.add" defaultMessage="新增" />,
      }}
      save={{
        isSaving: isUpdating,
        label: <FormattedMessage id="editProfile.save" defaultMessage="儲存" />,
        onPress: () => dispatch(updateLicenseSequence(profileId, {ids: licenses.map(({id}) => id), mode: 'reorder'})),
      }}
      onBack={navigation.goBack}
      hasUnsaved={() => licenses.some((license, index) => license !== stored[index])}
    >
      <SlideLayer visible={editing.isOpen} onBack={cancelEditing}>
        {item && (
          <MediaEditForm
            title={title}
            type="license"
            id={item.id}
            subject={item.licenseName}
            imageUrl={item.attachments?.[0] ?? ''}
            savedSubject={stored.find(({id}) => id === item.id)?.licenseName ?? ''}
            onSave={({subject}) => saveLicense({...item, licenseName: subject})}
            onClose={cancelEditing}
          />
        )}
      </SlideLayer>
      <SheetBottomContfirm
        visible={deletion.isOpen}
        onCancel={deletion.close}
        title={confirmDelete}
        confirmLabel={confirmDelete}
        content={
          <FormattedMessage
            id="editProfile.profileEditLicense.deleteConfirmMsg"
            defaultMessage="是否確定刪除此證書？"
          />
        }
        onConfirm={() => {
          deletion.close()
          if (deletion.item !== undefined) dispatch(deleteLicense(deletion.item, {showLoading: true}))
        }}
      />
    </TileScreen>
  )
}

const title = <FormattedMessage id="editProfile.profileEditLicense.header" defaultMessage="證書" />
const confirmDelete = (
  <FormattedMessage id="editProfile.profileEditLicense.deleteConfirmTitle" defaultMessage="確定刪除" />
)
