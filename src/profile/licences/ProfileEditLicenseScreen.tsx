import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {useSteady, useTurnsTrue} from '@/Component/hooks'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {createLicense, deleteLicense, updateLicense, updateLicenseSequence, useAppDispatch, useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {MediaEditForm} from '../components/MediaEditForm'
import {SheetBottomContfirm} from '../components/SheetBottomContfirm'
import {TileScreen} from '../components/TileScreen'
import {useLayer} from '../components/useLayer'
import type {ProfileLicense, ProMedia} from '../requests'
import {selectProfileDetail} from '../selectors'
import {LicenseCard} from './LicenseCard'

const MOST_LICENSES = 3
const none: ProfileLicense[] = []
const told = {showLoading: true, showError: true}

/** The licences of the open profile. Each change is stored at once, but for their order. */
export function ProfileEditLicenseScreen({navigation}: ScreenProps) {
  const dispatch = useAppDispatch()
  const {id: profileId = '', profileLicenses} = useAppSelector(selectProfileDetail)
  const stored = profileLicenses ?? none
  const isUpdating = useAppSelector(state => state.supplier.profile.updatingLicense)
  const isSorted = useAppSelector(state => state.supplier.profile.updatedLicenseSequence)
  useTurnsTrue(isSorted, navigation.goBack)

  // An order that was not saved ends with the next change that was.
  const [shown, setShown] = useState({stored, licenses: stored})
  if (shown.stored !== stored) setShown({stored, licenses: stored})
  const {licenses} = shown

  const renamed = useLayer<ProfileLicense>()
  const unwanted = useLayer<ProfileLicense['id']>()
  const edit = useSteady(renamed.open)
  const askToDelete = useSteady(unwanted.open)
  const {item} = renamed

  const add = ([picture]: ProMedia[]) => {
    if (picture) dispatch(createLicense(profileId, {attachments: [picture.mediaUrl], licenseName: picture.subject}, told))
  }
  const rename = ({id, subject}: {id: ProfileLicense['id']; subject: string}) => {
    renamed.close()
    const sequence = licenses.findIndex(license => license.id === id)
    dispatch(updateLicense(id, {attachments: licenses[sequence]?.attachments, licenseName: subject, sequence}, told))
  }
  return (
    <TileScreen
      title={title}
      tip={<FormattedMessage id="editProfile.profileEditLicense.description" defaultMessage="最多可上傳3項" />}
      items={licenses}
      renderTile={(license, position) => (
        <LicenseCard license={license} position={position} onEditPress={edit} onDeletePress={askToDelete} />
      )}
      onSort={sorted => setShown({stored, licenses: sorted})}
      add={{
        type: 'license', limit: 1, disabled: stored.length >= MOST_LICENSES, onAdd: add,
        label: <FormattedMessage id="editProfile.profileEditLicense.add" defaultMessage="新增" />,
      }}
      save={{
        isSaving: isUpdating, label: <FormattedMessage id="editProfile.save" defaultMessage="儲存" />,
        onPress: () => dispatch(updateLicenseSequence(profileId, {ids: licenses.map(({id}) => id), mode: 'reorder'})),
      }}
      onBack={navigation.goBack}
    >
      <SlideLayer visible={renamed.isOpen} onBack={renamed.close}>
        {item && (
          <MediaEditForm title={title} type="license" id={item.id} subject={item.licenseName} imageUrl={item.attachments?.[0] ?? ''}
            onSave={rename} onClose={renamed.close} />
        )}
      </SlideLayer>
      <SheetBottomContfirm visible={unwanted.isOpen} onCancel={unwanted.close}
        title={confirmDelete} confirmLabel={confirmDelete}
        content={<FormattedMessage id="editProfile.profileEditLicense.deleteConfirmMsg" defaultMessage="是否確定刪除此證書？" />}
        onConfirm={() => {
          unwanted.close()
          if (unwanted.item !== undefined) dispatch(deleteLicense(unwanted.item, {showLoading: true}))
        }} />
    </TileScreen>
  )
}

const title = <FormattedMessage id="editProfile.profileEditLicense.header" defaultMessage="證書" />
const confirmDelete = <FormattedMessage id="editProfile.profileEditLicense.deleteConfirmTitle" defaultMessage="確定刪除" />
