import {requireOptionalNativeModule} from 'expo'
import {Platform} from 'react-native'
import {CURRENT_ENV} from '@/buildSettings'
import {readAnswer} from './answer'
import type {SdkAnswer} from './answer'
import type {AlipayHkApp} from './types'

interface AlipaySdk {
  alipay(orderString: string): Promise<SdkAnswer | undefined>
  setAlipaySandbox?: (isOn: boolean) => void
}

/** The native module in `modules/alipayhk`. In a build without it every AlipayHK payment fails. */
const sdk = requireOptionalNativeModule<AlipaySdk>(Platform.OS === 'android' ? 'RNAliPayHkAndroid' : 'AlipayHkIOS')
if (CURRENT_ENV !== 'release') sdk?.setAlipaySandbox?.(true)

export const AlipayHk: AlipayHkApp = {
  alipay: async orderString => {
    if (!sdk) return {success: false}
    return sdk.alipay(orderString).then(
      answer => readAnswer(answer ?? {}),
      () => ({success: false}),
    )
  },
}

export type * from './types'
