import {useEffect, useState} from 'react'
import {Animated, Easing} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {EmptyCardsPicture} from '@/Component/pictures/pictures'
import {nativeDriver} from '@/Component/tokens'
import {Notice} from '@/Component/waiting/Notice'
import {cardTexts} from './texts'

/** Shown instead of the list if no card is saved. */
export const BlankPage = ({onPress}: {onPress: () => void}) => (
  <Notice
    picture={<CreditCardLottie size={120} />}
    action={<Button color="appColor" size="small" label={cardTexts.addCard} onPress={onPress} />}
  >
    {cardTexts.noCards}
  </Notice>
)

const SWAY_MS = 1600

/** An animated picture of a card that sways. */
export function CreditCardLottie({size = 48}: {size?: number}) {
  const [sway] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const half = (toValue: number) =>
      Animated.timing(sway, {
        toValue,
        duration: SWAY_MS,
        easing: Easing.inOut(Easing.quad),
        useNativeDriver: nativeDriver,
        isInteraction: false,
      })
    const swaying = Animated.loop(Animated.sequence([half(1), half(0)]))
    swaying.start()
    return () => swaying.stop()
  }, [sway])
  const transform = [
    {translateY: sway.interpolate({inputRange: [0, 1], outputRange: [0, -size / 20]})},
    {rotate: sway.interpolate({inputRange: [0, 1], outputRange: ['-3deg', '3deg']})},
  ]
  return (
    <Animated.View style={{transform}}>
      <EmptyCardsPicture width={size} height={size} />
    </Animated.View>
  )
}
