import {cloneElement, isValidElement, type ReactElement, type ReactNode, useId} from 'react'
import {
  type ImageSourcePropType,
  type ImageStyle,
  ScrollView,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {APP_TYPE} from '@/buildSettings'
import {Button, type ButtonProps} from '../buttons/Button'
import {CachedImage} from '../pictures/CachedImage'
import {dialogMessages} from './dialogMessages'
import type {Displayable} from '../displayable'
import {AlertSVGIcon, type IconProps} from '../icons'
import type {IconSource} from '../buttons/IconSlot'
import {ModalLayer} from './ModalLayer'
import {colorTokens, DIM_COLOR, typography, WIDTH} from '../tokens'

/** A button of the dialog. The labels "confirm", "cancel" and "close" stand for the common texts. */
type DialogAction = ButtonProps

export interface DialogWrapperProps {
  visible: boolean
  middleIcon?: IconSource
  iconStyle?: StyleProp<ImageStyle>
  image?: ImageSourcePropType
  imageStyle?: StyleProp<ImageStyle>
  imageResizeMode?: 'contain' | 'cover'
  /** Above the padded content, as wide as the card. */
  headerComponent?: ReactNode
  header?: Displayable | null
  headerStyle?: StyleProp<TextStyle>
  message?: Displayable | null
  alignCenter?: boolean
  children?: ReactNode
  actions?: DialogAction[]
  /** Back button or Escape. Without it, only the dialog's own buttons can close it. */
  onRequestClose?: () => void
  onDismiss?: () => void
}

const isConsumerApp = APP_TYPE === 'consumer'

export function DialogWrapper(props: DialogWrapperProps) {
  const {visible, middleIcon, image, header, message, actions, onRequestClose, onDismiss} = props
  const titleId = useId()
  return (
    <ModalLayer visible={visible} labelledBy={titleId} onBack={onRequestClose} onDismiss={onDismiss}>
      <View style={styles.screen}>
        <View style={styles.card}>
          {props.headerComponent}
          <ScrollView
            bounces={false}
            style={styles.scroll}
            contentContainerStyle={[styles.content, !!actions?.length && styles.aboveActions]}
            keyboardShouldPersistTaps="handled"
          >
            {image ? (
              <CachedImage
                source={image}
                resizeMode={props.imageResizeMode ?? 'contain'}
                style={props.imageStyle ?? styles.image}
              />
            ) : (
              (middleIcon || isConsumerApp) && <MiddleIcon icon={middleIcon} iconStyle={props.iconStyle} />
            )}
            {!!header && (
              <Text id={titleId} role="heading" style={props.headerStyle ?? styles.header}>
                {header}
              </Text>
            )}
            {!!message && (
              <Text id={header ? undefined : titleId} style={[styles.message, props.alignCenter && styles.centred]}>
                {message}
              </Text>
            )}
            {props.children}
          </ScrollView>
          {!!actions?.length && (
            <View style={styles.actions}>
              {actions.map((action, index) => (
                <ActionButton key={index} action={action} />
              ))}
            </View>
          )}
        </View>
      </View>
    </ModalLayer>
  )
}

const commonLabels: Record<string, ReactElement> = {
  confirm: <FormattedMessage {...dialogMessages.confirm} />,
  cancel: <FormattedMessage {...dialogMessages.cancel} />,
  close: <FormattedMessage {...dialogMessages.close} />,
}

function ActionButton({action}: {action: DialogAction}) {
  // The default colour is also written to the caller's object, unless that is frozen.
  if (!action.color && !isConsumerApp && Object.isExtensible(action)) action.color = 'appColor'
  const {label, color = isConsumerApp ? undefined : 'appColor'} = action
  return (
    <View style={styles.action}>
      <Button
        {...action}
        color={color}
        containerStyle={[styles.even, action.containerStyle]}
        customButtonContainerStyle={[styles.even, styles.button, action.customButtonContainerStyle]}
        label={typeof label === 'string' ? (commonLabels[label] ?? label) : label}
      />
    </View>
  )
}

interface MiddleIconProps {
  icon?: IconSource
  iconStyle?: StyleProp<ImageStyle>
}

export function MiddleIcon({icon = <AlertSVGIcon />, iconStyle}: MiddleIconProps) {
  return (
    <View style={styles.icon}>
      {isValidElement<IconProps & {tintColor?: string}>(icon) ? (
        cloneElement(icon, {
          width: icon.props.width ?? 48,
          height: icon.props.height ?? 48,
          color: icon.props.tintColor ?? icon.props.color,
        })
      ) : (
        <CachedImage source={icon as ImageSourcePropType} resizeMode="contain" style={[styles.image, iconStyle]} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: DIM_COLOR, alignItems: 'center', justifyContent: 'center', paddingVertical: 56},
  card: {
    width: WIDTH - 32,
    maxHeight: '100%',
    borderRadius: 30,
    backgroundColor: colorTokens.white,
    overflow: 'hidden',
  },
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {paddingVertical: 24, paddingHorizontal: 16},
  icon: {flexDirection: 'row', justifyContent: 'center'},
  image: {width: 48, height: 48, alignSelf: 'center'},
  header: {...typography.Title2, textAlign: 'center', marginTop: 16},
  message: {...typography.BodyLight, marginTop: 24},
  centred: {textAlign: 'center'},
  aboveActions: {paddingBottom: 8},
  actions: {flexDirection: 'row', gap: 8, padding: 16, paddingBottom: 24},
  action: {flex: 1},
  // Buttons beside each other are equally high, even if one has a label of two lines.
  even: {flexGrow: 1},
  // Six Chinese characters fit beside another button on a small phone.
  button: WIDTH < 360 ? {paddingHorizontal: 6} : {},
})
