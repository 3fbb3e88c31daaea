import {Touchable} from '@/Component/buttons/Touchable'
import {useSpoken, useTextOf} from '@/Component/displayable'
import type {Displayable} from '@/Component/displayable'
import {PencilSVGIcon} from '@/Component/icons'
import {appColors} from '@/Component/tokens'

interface EditButtonProps {
  /** What it opens for writing. */
  of: Displayable
  onPress: () => void
}

export function EditButton({of, onPress}: EditButtonProps) {
  const spoken = useSpoken()
  const textOf = useTextOf()
  return (
    <Touchable aria-label={`${spoken('edit')} ${textOf(of)}`} hitSlop={12} onPress={onPress}>
      <PencilSVGIcon width={20} height={20} color={appColors.main} />
    </Touchable>
  )
}
