import {colorsV1} from '@/Component/tokens'
import {slidesIn} from './routes'
import type {ScreenOptions} from './routes'

/** How a screen moves, and how the platform's header looks where one is shown. */
export const defaultScreenOptions: ScreenOptions = {
  ...slidesIn,
  headerStyle: {backgroundColor: colorsV1.white},
  headerBackTitle: ' ',
  headerTitleStyle: {color: colorsV1.charcoal},
  headerTintColor: colorsV1.greyBodyText,
}
