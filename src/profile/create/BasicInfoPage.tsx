import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {copyDataFromProfile, useAppDispatch, useAppSelector} from '@/core'
import {BASIC_INFO_FIELDS} from '../basicInfoFields'
import {InputPageFooter} from '../form'
import {BasicInfo} from '../form/basic/BasicInfo'
import {useMissingFieldErrors} from '../form/useMissingFieldErrors'
import type {ProfileId} from '../requests'
import {selectProfileDetail, selectProfileId, selectProfiles} from '../selectors'
import {CopyBasicInfoModal} from './CopyBasicInfoModal'
import type {PageFrom} from './params'
import {useCopiedInfo} from './useCopiedInfo'

/** The wizard's second page. It offers to copy the basic information of another profile. */
export function BasicInfoPage({pageFrom}: {pageFrom?: PageFrom}) {
  const dispatch = useAppDispatch()
  const openId = useAppSelector(selectProfileId)
  const categoryLabel = useAppSelector(state => selectProfileDetail(state).cateogryLabels?.[0])
  const profiles = useAppSelector(selectProfiles)
  // The copy is read in the draft's language, because it is saved in that version.
  const localeId = useAppSelector(state => state.supplier.profile.profileLocaleId)
  const [isCopying, setIsCopying] = useState(pageFrom === 'list' && profiles.some(({id}) => id !== openId))
  const [source, setSource] = useState<ProfileId>()
  useCopiedInfo()
  useMissingFieldErrors(BASIC_INFO_FIELDS)

  const copy = () => {
    if (source !== undefined) dispatch(copyDataFromProfile({profileId: source, localeId}))
  }
  return (
    <>
      <ScrollView style={styles.page} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <BasicInfo categoryLabel={categoryLabel} />
      </ScrollView>
      <InputPageFooter />
      <CopyBasicInfoModal
        visible={isCopying}
        onClose={() => setIsCopying(false)}
        onCloseAnimationEnd={copy}
        onSelected={id => {
          setSource(id)
          setIsCopying(false)
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({page: {flex: 1}, content: {padding: 16, paddingBottom: 24}})
