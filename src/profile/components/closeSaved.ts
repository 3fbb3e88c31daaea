import type {ScreenNavigation} from '@/core'

/** Closes the screen whose save has been answered. Whoever has opened something else meanwhile stays there. */
export const closeSaved = (navigation: ScreenNavigation) => {
  if (navigation.isFocused()) navigation.goBack()
}
