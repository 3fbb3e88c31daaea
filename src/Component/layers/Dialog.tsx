import {type ReactNode, useId} from 'react'
import {ScrollView, StyleSheet, Text, View} from 'react-native'
import {ModalLayer} from './ModalLayer'
import {Touchable} from '../buttons/Touchable'
import type {Displayable} from '../displayable'
import {DIM_COLOR, colorsV1, typographyV1, WIDTH} from '../tokens'

interface DialogProps {
  visible: boolean
  title?: Displayable | null
  centerTitle?: boolean
  message?: Displayable | null
  isWide?: boolean
  /** A row of text buttons at the end. */
  actions?: ReactNode
  onBack?: () => void
  onTouchOutside?: () => void
  children?: ReactNode
}

/** The older dialogs' card: title, text, free content and text buttons. */
export function Dialog({
  visible,
  title,
  centerTitle = false,
  message,
  isWide = false,
  actions,
  onBack,
  onTouchOutside,
  children,
}: DialogProps) {
  // Id of the text that names the dialog for screen readers: its title or, without one, its message.
  const titleId = useId()
  const isBare = !title && !message && !actions
  return (
    <ModalLayer visible={visible} labelledBy={title || message ? titleId : undefined} onBack={onBack}>
      <View style={styles.screen}>
        <Touchable style={StyleSheet.absoluteFill} onPress={onTouchOutside} tabIndex={-1} aria-hidden />
        <View style={[styles.card, isWide && styles.wide]}>
          <ScrollView
            style={styles.scroll}
            bounces={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={[styles.content, !title && styles.untitled, isBare && styles.bare]}
          >
            {!!title && (
              <Text id={titleId} role="heading" style={[styles.title, centerTitle && styles.centred]}>
                {title}
              </Text>
            )}
            {!!message && (
              <Text id={title ? undefined : titleId} style={styles.message}>
                {message}
              </Text>
            )}
            {children}
          </ScrollView>
          {!!actions && <View style={styles.actions}>{actions}</View>}
        </View>
      </View>
    </ModalLayer>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 56, backgroundColor: DIM_COLOR},
  card: {width: 280, maxHeight: '100%', borderRadius: 16, backgroundColor: colorsV1.white, overflow: 'hidden'},
  wide: {width: Math.min(343, WIDTH - 32)},
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {paddingHorizontal: 24, paddingTop: 24},
  untitled: {paddingTop: 20},
  bare: {paddingVertical: 16},
  title: {...typographyV1.Headline3, color: colorsV1.surfaceBlack, marginBottom: 12},
  centred: {textAlign: 'center'},
  message: {...typographyV1.Body1, color: colorsV1.surfaceGrey},
  actions: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    flexWrap: 'wrap',
    columnGap: 8,
    marginTop: 16,
    paddingHorizontal: 8,
    paddingBottom: 8,
  },
})
