import {useImperativeHandle, type Ref} from 'react'
import {View} from 'react-native'
import type {WebViewHandle, WebViewProps} from './types'

/** The web views, newest first, and the calls to them. Tests call their props as a page would. */
export const fakeWebViews = {
  shown: [] as WebViewProps[],
  calls: [] as [name: keyof WebViewHandle, ...args: unknown[]][],
}

export function WebView({ref, ...props}: WebViewProps & {ref?: Ref<WebViewHandle>}) {
  fakeWebViews.shown.unshift(props)
  useImperativeHandle(ref, () => ({
    goBack: () => void fakeWebViews.calls.push(['goBack']),
    reload: () => void fakeWebViews.calls.push(['reload']),
    focus: () => void fakeWebViews.calls.push(['focus']),
    runScript: script => void fakeWebViews.calls.push(['runScript', script]),
  }))
  return <View style={props.style} accessibilityLabel={props.title} />
}

export type * from './types'
