import {colorsV1, dimensions, typography} from '@/Component/tokens'
import {slidesIn} from './routes'
import type {ScreenOptions} from './routes'

const {fontFamily, fontSize, fontWeight} = typography.Large

/** Phones know how high their own bar is; a browser's is as high as the screens' own. */
const bar = {backgroundColor: colorsV1.white, height: dimensions.navbarHeight}

/** How a screen moves, and how the platform's header looks where one is shown: like the screens' own. */
export const defaultScreenOptions: ScreenOptions = {
  ...slidesIn,
  headerStyle: bar,
  headerBackTitle: ' ',
  headerTitleAlign: 'center',
  headerTitleStyle: {color: colorsV1.charcoal, fontFamily, fontSize, fontWeight},
  headerTintColor: colorsV1.greyBodyText,
}
