import {memo} from 'react'
import {Button} from '@/Component/buttons/Button'
import type {ButtonProps} from '@/Component/buttons/Button'
import {BubbleSVGIcon} from '@/Component/icons'
import {colorTokens} from '@/Component/tokens'

const bubble = <BubbleSVGIcon />

/** The way from a card to the customer's conversation. A card that is used for another customer keeps its button. */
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
