import {colorsV1, dimensions, typography} from '@/Component/tokens'
import {slidesIn} from './routes'
import type {ScreenOptions} from './routes'

const {fontFamily, fontSize, fontWeight} = typography.Large

/** The height only applies in a browser, where it matches the screens' own bars. Phones use the native height. */
const bar = {backgroundColor: colorsV1.white, height: dimensions.navbarHeight}

/** Default transition of the screens, and a native header that looks like the screens' own bars. */
export const defaultScreenOptions: ScreenOptions = {
  ...slidesIn,
  headerStyle: bar,
  headerBackTitle: ' ',
  headerTitleAlign: 'center',
  headerTitleStyle: {color: colorsV1.charcoal, fontFamily, fontSize, fontWeight},
  headerTintColor: colorsV1.greyBodyText,
}
