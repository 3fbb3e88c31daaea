import {memo, type ReactElement, type ReactNode, useId} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {BackClickModal, type BackClickModalProps} from './BackClickModal'
import {type Displayable, useCommonLabel} from '../displayable'
import {ErrorDialog, type ErrorDialogRecord} from './ErrorDialog'
import {IconDisc, type IconDiscProps} from '../buttons/IconButton'
import {Touchable} from '../buttons/Touchable'
import {colorTokens, dimensions, HEIGHT, typography} from '../tokens'

/** The tallest a sheet may be: a strip of the screen below always shows. */
export const containerMaxHeight = HEIGHT - dimensions.statusBarHeight - 56

interface ColumnWidths {
  left?: number
  center?: number
  right?: number
}

interface SheetBottomProps extends Omit<BackClickModalProps, 'isShow' | 'renderContent' | 'onRequestClose'> {
  visible: boolean
  /** The close or back button of the header. */
  onClosedPress?: () => void
  /** A press beside the sheet, the back button or Escape. */
  onBackdropPress?: () => void
  showCloseButton?: boolean
  closeButtonSource?: IconDiscProps['icon']
  showBackButton?: boolean
  label?: Displayable | null
  /** Shown instead of `label`. If both are given, neither is shown. */
  labelComponent?: ReactElement | null
  headerRightComponent?: ReactNode
  hideHeader?: boolean
  flexNum?: ColumnWidths
  fullHeight?: boolean
  pageHeight?: number
  errorBox?: {visible: boolean; error?: ErrorDialogRecord | null; onClose?: () => void}
  children?: ReactNode
}

export function SheetBottom(props: SheetBottomProps) {
  const {
    visible,
    onClosedPress,
    onBackdropPress,
    showCloseButton = true,
    closeButtonSource = 'close',
    showBackButton = false,
    label,
    labelComponent,
    headerRightComponent,
    hideHeader = false,
    flexNum,
    fullHeight = false,
    pageHeight = 0,
    errorBox,
    children,
    ...modal
  } = props
  const titleId = useId()
  const leftIcon = showBackButton ? 'back' : showCloseButton ? closeButtonSource : undefined
  const height = fullHeight ? containerMaxHeight : pageHeight > 0 ? pageHeight : undefined

  const renderContent = () => (
    <View style={[styles.panel, {height}]}>
      {!hideHeader && (
        <SheetHeader
          leftIconConfig={leftIcon ? {icon: leftIcon, onPress: onClosedPress} : undefined}
          middleComponent={
            label && labelComponent
              ? null
              : (labelComponent ??
                (label && (
                  <Text role="heading" numberOfLines={1} style={styles.title}>
                    {label}
                  </Text>
                )))
          }
          titleId={titleId}
          rightComponent={headerRightComponent}
          flexNum={flexNum}
          testID={modal.testID}
        />
      )}
      {children}
      <ErrorDialog visible={errorBox?.visible ?? false} errors={errorBox?.error} onClose={errorBox?.onClose} />
    </View>
  )
  return (
    <BackClickModal
      {...modal}
      isShow={visible}
      labelledBy={hideHeader ? undefined : titleId}
      onRequestClose={onBackdropPress}
      renderContent={renderContent}
    />
  )
}

interface SheetHeaderProps {
  leftIconConfig?: {icon?: IconDiscProps['icon']; onPress?: () => void}
  middleComponent?: ReactNode
  rightComponent?: ReactNode
  flexNum?: ColumnWidths
  /** Id of the middle column, which names the sheet for screen readers. */
  titleId?: string
  testID?: string
}

export const SheetHeader = memo(function SheetHeader(props: SheetHeaderProps) {
  const {leftIconConfig, middleComponent, rightComponent, flexNum, testID} = props
  const commonLabel = useCommonLabel()
  return (
    <View style={styles.header}>
      <View style={{flex: flexNum?.left ?? 1}}>
        {leftIconConfig && (
          <Touchable
            // Without a handler it would not be a button to screen readers.
            onPress={leftIconConfig.onPress ?? (() => {})}
            style={styles.left}
            aria-label={commonLabel(leftIconConfig.icon === 'back' ? 'back' : 'close')}
            testID={testID && `${testID}_closeBtn`}
          >
            <IconDisc size={20} color="white" icon={leftIconConfig.icon ?? 'close'} iconColor="black" noShadow />
          </Touchable>
        )}
      </View>
      <View id={props.titleId} style={[styles.middle, {flex: flexNum?.center ?? 3}]}>
        {middleComponent}
      </View>
      {/* The padding is inside the outer columns; otherwise the middle one would not be centred. */}
      <View style={{flex: flexNum?.right ?? 1}}>
        <View style={styles.right}>{rightComponent}</View>
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  panel: {
    backgroundColor: colorTokens.white,
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
    overflow: 'hidden',
    maxHeight: containerMaxHeight,
    flexShrink: 1,
  },
  header: {flexDirection: 'row', alignItems: 'center'},
  left: {paddingTop: 16, paddingLeft: 16, minHeight: 44, justifyContent: 'center'},
  middle: {paddingTop: 16, alignItems: 'center'},
  right: {paddingTop: 16, paddingRight: 16, alignItems: 'flex-end'},
  title: {...typography.BodyTitle, textAlign: 'center', marginHorizontal: 16},
})
