import type {StyleProp, ViewStyle} from 'react-native'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {CopySVGIcon} from '@/Component/icons'
import {BugReporter, triggerSnackbar, useAppDispatch} from '@/core'
import {copyText} from '@/platform/clipboard'
import {useOwnTexts} from '../texts'

interface CopyButtonProps {
  dataToCopy: string
  style?: StyleProp<ViewStyle>
}

export function CopyButton({dataToCopy, style}: CopyButtonProps) {
  const dispatch = useAppDispatch()
  const text = useOwnTexts()
  const commonLabel = useCommonLabel()
  const showCopied = () => dispatch(triggerSnackbar(text('common.copyButton.copied'), null, true, true, 0))
  const copy = () => copyText(dataToCopy).then(showCopied, BugReporter.logError)
  return (
    <Touchable aria-label={commonLabel('copy')} hitSlop={12} onPress={() => void copy()} style={style}>
      <CopySVGIcon width={16} height={16} />
    </Touchable>
  )
}
