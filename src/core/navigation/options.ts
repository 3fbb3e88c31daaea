import {colorsV1, typography} from '@/Component/tokens'
import {slidesIn} from './routes'
import type {ScreenOptions} from './routes'

const {fontFamily, fontSize, fontWeight} = typography.Large

/** How a screen moves, and how the platform's header looks where one is shown: like the screens' own. */
export const defaultScreenOptions: ScreenOptions = {
  ...slidesIn,
  headerStyle: {backgroundColor: colorsV1.white},
  headerBackTitle: ' ',
  headerTitleAlign: 'center',
  headerTitleStyle: {color: colorsV1.charcoal, fontFamily, fontSize, fontWeight},
  headerTintColor: colorsV1.greyBodyText,
}
