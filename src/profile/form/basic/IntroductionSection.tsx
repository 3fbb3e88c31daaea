import {useEffect, useMemo, useRef, useState} from 'react'
import type {RefObject} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {Button} from '@/Component/buttons/Button'
import {Touchable} from '@/Component/buttons/Touchable'
import {lazyPart} from '@/Component/layout/lazyPart'
import {SlideLayer} from '@/Component/layers/SlideLayer'
import {DescriptionWithMedia} from '@/Component/texts/DescriptionWithMedia'
import {colorTokens, placeholderColor, typography} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {appState} from '@/platform/app-state'
import {Gradient} from '@/platform/gradient'
import {useUnsavedText} from '../../components/unsavedText'
import {editorNodesOf, storedDescriptionOf} from '../../description/format'
import type {DescriptionHandle} from '../../description/types'
import {AnimatedKeyboardCollapseWrapper} from '../bars/AnimatedKeyboardCollapseWrapper'
import {Footer} from '../bars/Footer'

const MAX_LENGTH = 250

/** The editor's code is large, so it is only loaded with this form. */
const Description = lazyPart(
  () => import('../../description/Description').then(m => m.Description),
  () => <EntryLoading fullscreen position="center" />,
)

interface IntroductionSectionProps {
  /** The form's field, which holds editor nodes as JSON, or a plain text. */
  input: {value?: string; onChange: (value: string | undefined) => void}
  categoryLabel?: string
}

/** Shows the beginning of the introduction. A press opens the editor. */
export function IntroductionSection({input, categoryLabel}: IntroductionSectionProps) {
  const {formatMessage} = useIntl()
  const {value: text = ''} = input
  const preview = useMemo(() => [{type: 'JSON', value: storedDescriptionOf(text)}], [text])
  /** The text as it was when the editor opened, to go back to; undefined while the editor is closed. */
  const [textAtOpening, setTextAtOpening] = useState<string>()

  const close = () => setTextAtOpening(undefined)
  const goBack = () => {
    if (text !== textAtOpening) input.onChange(textAtOpening || undefined)
    close()
  }
  const editor = useRef<DescriptionHandle>(null)
  const isOpen = textAtOpening !== undefined
  useEffect(() => Description.preload(), [])
  useUnsavedText(() => isOpen && !!editor.current?.isChanged())
  return (
    <>
      <Touchable
        role="button"
        onPress={() => setTextAtOpening(text)}
        style={styles.box}
        aria-label={formatMessage({id: 'profile.basicInfo.selfIntroduction', defaultMessage: '自我介紹'})}
      >
        {text ? (
          <DescriptionWithMedia description={preview} />
        ) : (
          <Text style={styles.hint}>
            <FormattedMessage id="profile.description.minLengthWarning" defaultMessage="字數不可少於50個字" />
          </Text>
        )}
        <Gradient colors={[colorTokens.white0, colorTokens.white]} locations={[0, 0.765]} style={styles.fade} />
      </Touchable>
      <SlideLayer visible={isOpen} onBack={goBack}>
        <IntroductionEditor editor={editor} text={text} categoryLabel={categoryLabel} onBack={goBack} onSaved={close} />
      </SlideLayer>
    </>
  )
}

interface IntroductionEditorProps {
  editor: RefObject<DescriptionHandle | null>
  text: string
  categoryLabel?: string
  onBack: () => void
  onSaved: () => void
}

function IntroductionEditor({editor, text, categoryLabel, onBack, onSaved}: IntroductionEditorProps) {
  const [initialContent] = useState(() => ({type: 'doc' as const, content: editorNodesOf(text)}))
  const [isReady, setIsReady] = useState(false)
  useEffect(() => {
    if (!isReady) return
    // The phone may kill the app in the background. Only the form's values are stored, so copy the text into the form.
    return appState.onChange(status => {
      if (status !== 'active') void editor.current?.complete()
    })
  }, [isReady, editor])

  const save = async () => {
    await editor.current?.complete()
    onSaved()
  }
  return (
    <View style={styles.screen}>
      <Header hideBottomBorder leftIconButtonType={{type: 'back', onPress: onBack}} />
      <View style={styles.screen}>
        <Description
          ref={editor}
          fieldName="description"
          textLimit={MAX_LENGTH}
          categoryLabel={categoryLabel}
          initialContent={initialContent}
          onReadyChange={setIsReady}
        />
      </View>
      <AnimatedKeyboardCollapseWrapper>
        <Footer
          rightButton={
            <Button
              color="appColor"
              disabled={!isReady}
              onPress={() => void save()}
              label={<FormattedMessage id="profile.basicInfo.IntroductionSection.save" defaultMessage="儲存" />}
            />
          }
        />
      </AnimatedKeyboardCollapseWrapper>
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    height: 144,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
    paddingTop: 16,
    paddingHorizontal: 16,
    overflow: 'hidden',
  },
  hint: {...typography.BodyLight, color: placeholderColor},
  fade: {position: 'absolute', left: 0, right: 0, bottom: 0, height: 44},
  screen: {flex: 1},
})
