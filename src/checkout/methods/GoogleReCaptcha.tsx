import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {MAKER_WEB_HOST, RECAPTCHA_CLIENT_KEY, RECAPTCHA_SCRIPT_URL} from '@/buildSettings'
import {Touchable} from '@/Component/buttons/Touchable'
import {useCommonLabel} from '@/Component/displayable'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {DIM_COLOR, HEIGHT} from '@/Component/tokens'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {useAppSelector} from '@/core'
import {WebView} from '@/platform/web-view'

const escape = (text: string) => text.replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`)

const pageIn = (language: string) => `<!doctype html>
<html lang="${language}">
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1.0"><meta http-equiv="X-UA-Compatible" content="ie=edge">
<style>
body { margin: 0; background: transparent }
#backdrop { position: fixed; inset: 0 }
#widget { position: relative; width: fit-content; margin: 0 auto }
</style>
<div id="backdrop" onclick="send('cancel')"></div>
<div id="widget"><div class="g-recaptcha" data-sitekey="${escape(RECAPTCHA_CLIENT_KEY)}"
  data-callback="onSolved" data-expired-callback="onExpired" data-error-callback="onFailed"></div></div>
<script>
const send = text => window.ReactNativeWebView.postMessage(text)
function onSolved(response) { send(response); setTimeout(() => { document.getElementById('widget').style.display = 'none' }, 1500) }
function onExpired() { send('expired') }
function onFailed() { send('error') }
</script>
<script src="${escape(RECAPTCHA_SCRIPT_URL)}?explicit&amp;hl=${language}" onerror="onFailed()"></script>
</html>`

const WIDGET_HEIGHT = 78

interface GoogleReCaptchaProps {
  visible: boolean
  /** The solved captcha's answer, "expired", "error", or "cancel" when the pro gave up. */
  onMessage: (answer: string) => void
}

/** The captcha for orders that are paid at the store. */
export function GoogleReCaptcha({visible, onMessage}: GoogleReCaptchaProps) {
  const commonLabel = useCommonLabel()
  const cancel = () => onMessage('cancel')
  return (
    <ModalLayer visible={visible} onBack={cancel}>
      <View style={styles.screen}>
        <Touchable aria-label={commonLabel('close')} onPress={cancel} style={StyleSheet.absoluteFill} />
        <Widget onMessage={onMessage} />
      </View>
    </ModalLayer>
  )
}

function Widget({onMessage}: Pick<GoogleReCaptchaProps, 'onMessage'>) {
  const locale = useAppSelector(({intl}) => intl.localeDisplay)
  const [hasLoaded, setHasLoaded] = useState(false)
  return (
    <>
      {!hasLoaded && (
        <View pointerEvents="none" style={StyleSheet.absoluteFill}>
          <EntryLoading position="center" fullscreen />
        </View>
      )}
      <View style={styles.page}>
        <WebView
          source={{html: pageIn(locale.includes('zh') ? 'zh-HK' : 'en'), baseUrl: MAKER_WEB_HOST}}
          title="reCAPTCHA"
          style={styles.widget}
          onLoadEnd={() => setHasLoaded(true)}
          onMessage={({text}) => onMessage(text)}
          onError={() => onMessage('error')}
        />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: DIM_COLOR},
  page: {position: 'absolute', top: (HEIGHT - WIDGET_HEIGHT) / 2, bottom: 0, left: 0, right: 0},
  widget: {flex: 1, backgroundColor: 'transparent'},
})
