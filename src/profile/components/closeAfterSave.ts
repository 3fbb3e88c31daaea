import type {ScreenNavigation} from '@/core'

/** Closes a screen after its save, unless the pro has opened another screen above it meanwhile. */
export const closeAfterSave = (navigation: ScreenNavigation) => {
  if (navigation.isFocused()) navigation.goBack()
}
