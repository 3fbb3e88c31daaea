import {useLayoutEffect, useRef, useState} from 'react'
import {useIntl} from 'react-intl'
import {StyleSheet, View} from 'react-native'
import {HELP_CENTRE_URL} from '@/buildSettings'
import {colorTokens} from '@/Component/tokens'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {useAppSelector} from '@/core'
import type {ScreenProps} from '@/core'
import {WebView} from '@/platform/web-view'
import type {WebViewHandle} from '@/platform/web-view/types'

/** The company's online help centre. */
export function FaqPage({navigation}: ScreenProps) {
  const title = useIntl().formatMessage({id: 'settings.faq', defaultMessage: '支援及教學中心'})
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title])
  const locale = useAppSelector(state => state.intl.locale || 'zh-hk')
  const webView = useRef<WebViewHandle>(null)
  const [status, setStatus] = useState<'loading' | 'shown' | 'failed'>('loading')
  const reload = () => {
    setStatus('loading')
    webView.current?.reload()
  }
  return (
    <View style={styles.screen}>
      <WebView
        onError={() => setStatus('failed')}
        onLoadEnd={() => setStatus(current => (current === 'failed' ? current : 'shown'))}
        ref={webView}
        source={{uri: `${HELP_CENTRE_URL}/hc/${locale === 'zh-hk' || locale === 'zh-tw' ? 'zh-tw' : 'en'}`}}
        style={styles.screen}
        title={title}
      />
      {status !== 'shown' && (
        <View style={[StyleSheet.absoluteFill, styles.cover]}>
          {status === 'loading' ? <LoadingScreen /> : <TryAgain onPress={reload} />}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1},
  cover: {backgroundColor: colorTokens.white, justifyContent: 'center'},
})
