import {NativeModules, Platform} from 'react-native'
import {CURRENT_ENV} from '@/buildSettings'
import {readAnswer} from './answer'
import type {SdkAnswer} from './answer'
import type {AlipayHkApp} from './types'

interface AlipaySdk {
  alipay(orderString: string): Promise<SdkAnswer | undefined>
  setAlipaySandbox?: (isOn: boolean) => void
}

const modules = NativeModules as {RNAliPayHkAndroid?: AlipaySdk; AlipayHkIOS?: AlipaySdk}
/** A build without the kit has none: the payment then fails as any other. */
const sdk = Platform.OS === 'android' ? modules.RNAliPayHkAndroid : modules.AlipayHkIOS
if (CURRENT_ENV !== 'release') sdk?.setAlipaySandbox?.(true)

export const AlipayHk: AlipayHkApp = {
  alipay: async orderString => {
    if (!sdk) return {success: false}
    return sdk.alipay(orderString).then(answer => readAnswer(answer ?? {}), () => ({success: false}))
  },
}

export type * from './types'
