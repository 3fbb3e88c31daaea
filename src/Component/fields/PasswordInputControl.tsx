import {useState} from 'react'
import {useCommonLabel} from '../displayable'
import {EyeOffSVGIcon, EyeSVGIcon} from '../icons'
import {TextInputControl, type TextInputControlProps} from './TextInputControl'
import {Touchable} from '../buttons/Touchable'
import {colorTokens} from '../tokens'

/** A password field: masked until its eye is pressed. */
export function PasswordInputControl({inputProps, ...props}: TextInputControlProps) {
  const [isRevealed, setIsRevealed] = useState(false)
  const commonLabel = useCommonLabel()
  const Eye = isRevealed ? EyeSVGIcon : EyeOffSVGIcon
  return (
    <TextInputControl
      {...props}
      inputProps={{...inputProps, secureTextEntry: !isRevealed}}
      suffixComponent={
        <Touchable
          aria-label={commonLabel(isRevealed ? 'hidePassword' : 'showPassword')}
          hitSlop={12}
          onPress={() => setIsRevealed(!isRevealed)}
        >
          <Eye color={colorTokens.grey} height={20} width={20} />
        </Touchable>
      }
    />
  )
}
