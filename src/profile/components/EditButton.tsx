import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel, useTextOf} from '@/Component/displayable'
import type {Displayable} from '@/Component/displayable'
import {PencilSVGIcon} from '@/Component/icons'
import {appColors} from '@/Component/tokens'

interface EditButtonProps {
  /** What the button edits, read by screen readers. */
  name: Displayable
  onPress: () => void
}

export function EditButton({name, onPress}: EditButtonProps) {
  const commonLabel = useCommonLabel()
  const textOf = useTextOf()
  return (
    <Touchable aria-label={`${commonLabel('edit')} ${textOf(name)}`} hitSlop={12} onPress={onPress}>
      <PencilSVGIcon width={20} height={20} color={appColors.main} />
    </Touchable>
  )
}
