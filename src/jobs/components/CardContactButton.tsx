import {Button} from '@/Component/buttons/Button'
import type {ButtonProps} from '@/Component/buttons/Button'
import {BubbleSVGIcon} from '@/Component/icons'
import {colorTokens} from '@/Component/tokens'

const bubble = <BubbleSVGIcon />

/** The way from a card to the customer's conversation. */
export const CardContactButton = ({label, onPress}: Pick<ButtonProps, 'label' | 'onPress'>) => (
  <Button color="appColor" size="tiny" leftIcon={bubble} customIconColor={colorTokens.white} label={label} onPress={onPress} />
)
