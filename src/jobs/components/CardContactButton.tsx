import {memo} from 'react'
import {Button} from '@/Component/buttons/Button'
import type {ButtonProps} from '@/Component/buttons/Button'
import {BubbleSVGIcon} from '@/Component/icons'
import {colorTokens} from '@/Component/tokens'

const bubble = <BubbleSVGIcon />

/** Opens the customer's conversation. Memoized, so that it does not re-render when the list recycles its card. */
export const CardContactButton = memo(function CardContactButton({
  label,
  onPress,
}: Pick<ButtonProps, 'label' | 'onPress'>) {
  return (
    <Button
      color="appColor"
      size="tiny"
      leftIcon={bubble}
      customIconColor={colorTokens.white}
      label={label}
      onPress={onPress}
    />
  )
})
