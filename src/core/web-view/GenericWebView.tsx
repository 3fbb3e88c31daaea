import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {CrossSVGIcon} from '@/Component/icons'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorTokens, dimensions} from '@/Component/tokens'
import {back} from '@/platform/back'
import {device} from '@/platform/device'
import {WebView} from '@/platform/web-view'
import type {WebViewHandle} from '@/platform/web-view/types'
import {MAKER_WEB_HOST} from '@/buildSettings'
import {useAppDispatch, useAppSelector} from '../hooks'
import {QuietLoader, ScreenFailed} from '../navigation/lazyScreen'
import type {ScreenProps} from '../navigation/routes'
import {useShellTexts} from '../navigation/texts'
import {validateToken} from '../session/actions'
import {handlePageMessage, openFromPage, PAGE_SCRIPT} from './bridge'
import {pageAddress} from './pageAddress'

type GenericWebViewProps = ScreenProps<{uri?: string}>

/** A web page inside the app. "Back" first goes through the page's own history. */
export function GenericWebView({navigation, route}: GenericWebViewProps) {
  const dispatch = useAppDispatch()
  const texts = useShellTexts()
  // The store keeps the token while the session is checked again, so the page does not reload.
  const token = useAppSelector(({auth}) => auth.user.nftoken)
  const page = useRef<WebViewHandle>(null)
  const [historyLength, setHistoryLength] = useState(0)
  const [status, setStatus] = useState<'loading' | 'shown' | 'failed'>('loading')

  const goBack = () => {
    if (page.current && historyLength > 0) {
      page.current.goBack()
      setHistoryLength(historyLength - 1)
    } else {
      navigation.goBack()
    }
  }
  const pressBack = useEffectEvent(() => {
    if (!navigation.isFocused()) return false
    goBack()
    return true
  })
  useEffect(() => back.onPress(() => pressBack()), [])

  const reload = () => {
    setStatus('loading')
    page.current?.reload()
  }
  const handleRestart = () => {
    setStatus('loading')
    setHistoryLength(0)
  }

  return (
    <View style={styles.screen}>
      <StaticNavbar
        customContainerStyle={styles.bar}
        leftAction={goBack}
        position="relative"
        rightComponent={
          <Touchable aria-label={texts.close} isWithoutFeedback onPress={() => navigation.goBack()}>
            <CrossSVGIcon height={24} width={24} />
          </Touchable>
        }
        showLeft={historyLength > 0}
        showRight
      />
      <View style={styles.page}>
        <WebView
          onError={() => setStatus('failed')}
          onLoadEnd={() => setStatus(now => (now === 'failed' ? now : 'shown'))}
          onMessage={message =>
            handlePageMessage(message, {
              onHistoryStep: () => setHistoryLength(length => length + 1),
              onSession: sessionToken => dispatch(validateToken(sessionToken)),
            })
          }
          onOutside={openFromPage}
          onRestart={handleRestart}
          ref={page}
          scriptAfterLoad={PAGE_SCRIPT}
          source={{uri: pageAddress(route.params?.uri ?? MAKER_WEB_HOST, token)}}
          style={styles.page}
          title={texts.page}
        />
        {status !== 'shown' && (
          <View style={StyleSheet.absoluteFill}>
            {status === 'loading' ? <QuietLoader /> : <ScreenFailed onRetry={reload} />}
          </View>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    backgroundColor: colorTokens.white,
    paddingTop: device.os === 'ios' ? dimensions.statusBarHeight : 0,
    paddingBottom: dimensions.safeAreaBottom,
  },
  bar: {height: 44, paddingTop: 0},
  page: {flex: 1},
})
