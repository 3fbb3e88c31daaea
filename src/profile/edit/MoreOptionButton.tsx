import {useState} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {RadioForm} from '@/Component/fields/RadioForm'
import {MoreSVGIcon} from '@/Component/icons'
import {RadioSheetBottom} from '@/Component/layers/RadioSheetBottom'
import {SheetBottom} from '@/Component/layers/SheetBottom'
import {colorTokens} from '@/Component/tokens'
import {changeProfileLanguage, translateProfile, useAppDispatch, useAppSelector} from '@/core'
import {getLocaleDisplay} from '@/intl'
import {SheetBottomContfirm} from '../components/SheetBottomContfirm'
import {useNextStep} from '../components/useNextStep'
import {translationOf} from './translation'
import type {ProfileLanguage} from './translation'
import {useOpenProfile} from './useOpenProfile'

const names = {
  'zh-hk': <FormattedMessage id="editProfile.zh" defaultMessage="中文" />,
  en: <FormattedMessage id="editProfile.en" defaultMessage="英文" />,
}
const more = {id: 'profileEditScreen.moreOptionButton.more', defaultMessage: '更多'}
const translate = {
  value: 'translation',
  label: <FormattedMessage id="profileEditScreen.moreOptionButton.translation" defaultMessage="翻譯" />,
}
const selectLanguage = (
  <FormattedMessage id="profileEditScreen.moreOptionButton.selectDisplayLanguage" defaultMessage="選擇語言" />
)

/** Translates the profile into its other language, or switches the version being edited. The app's language stays. */
export function MoreOptionButton({triggerTranslation = false}: {triggerTranslation?: boolean}) {
  const dispatch = useAppDispatch()
  const {formatMessage} = useIntl()
  const {id = '', existingLangs} = useOpenProfile('id', 'existingLangs')
  const {from, to} = translationOf(existingLangs, useAppSelector(getLocaleDisplay))
  const [isAsking, setIsAsking] = useState(triggerTranslation)
  const [isChoosing, setIsChoosing] = useState(false)

  const options = [translate, ...((existingLangs?.length ?? 0) > 1 ? [{value: 'language', label: selectLanguage}] : [])]
  const confirmTranslation = () => {
    setIsAsking(false)
    dispatch(translateProfile(id, to))
  }
  return (
    <>
      <RadioSheetBottom
        header={<FormattedMessage {...more} />}
        options={options}
        onConfirm={chosen => (chosen === 'translation' ? setIsAsking(true) : setIsChoosing(true))}
      >
        <Touchable aria-label={formatMessage(more)} hitSlop={12}>
          <MoreSVGIcon color={colorTokens.black} />
        </Touchable>
      </RadioSheetBottom>
      <SheetBottomContfirm
        visible={isAsking}
        onCancel={() => setIsAsking(false)}
        onConfirm={confirmTranslation}
        title={
          <FormattedMessage id="profileEditScreen.moreOptionButton.translateConfirmHeader" defaultMessage="確定翻譯" />
        }
        content={
          <FormattedMessage
            id="profileEditScreen.moreOptionButton.translateConfirmContent"
            defaultMessage="把{fromLang}內容複製及翻譯到{toLang}檔案"
            values={{fromLang: names[from], toLang: names[to]}}
          />
        }
        confirmLabel={<FormattedMessage id="editProfile.confirm" defaultMessage="確定" />}
      />
      <LanguageSheet
        visible={isChoosing}
        onClose={() => setIsChoosing(false)}
        onChosen={profileLocaleId => dispatch(changeProfileLanguage({profileId: id, profileLocaleId}))}
      />
    </>
  )
}

interface LanguageSheetProps {
  visible: boolean
  onClose: () => void
  onChosen: (language: ProfileLanguage) => void
}

const languages = [
  {value: 'zh-hk', label: names['zh-hk']},
  {value: 'en', label: names.en},
] as const

function LanguageSheet({visible, onClose, onChosen}: LanguageSheetProps) {
  const current = useAppSelector(state => (state.supplier.profile.profileLocaleId.includes('en') ? 'en' : 'zh-hk'))
  const nextStep = useNextStep()
  const choose = (language: ProfileLanguage) => {
    nextStep.runAfterClose(() => onChosen(language))
    onClose()
  }
  return (
    <SheetBottom
      visible={visible}
      label={selectLanguage}
      onClosedPress={onClose}
      onBackdropPress={onClose}
      onCloseAnimationEnd={nextStep.onClosed}
    >
      <RadioForm<ProfileLanguage>
        options={languages}
        selectedValue={current}
        onConfirm={choose}
        confirmButtonLabel={<FormattedMessage id="editProfile.save" defaultMessage="儲存" />}
      />
    </SheetBottom>
  )
}
