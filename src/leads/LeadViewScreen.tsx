import {View} from 'react-native'
import {Header} from '@/Component/Header'
import type {ScreenProps} from '@/core'
import {OldRequestDetail} from './request-body/OldRequestDetail'

/** One lead: what the customer wants, and the quote for it. */
export function RequestViewScreen({navigation, route}: ScreenProps<{reqId: string; pageFrom?: string}>) {
  return (
    <View style={{flex: 1, backgroundColor: 'white'}}>
      <Header leftIconButtonType={{type: 'back', onPress: navigation.goBack}} hideBottomBorder />
      <OldRequestDetail requestId={route.params.reqId} />
    </View>
  )
}
