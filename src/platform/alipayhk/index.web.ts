import {openDialog} from '../browser/dialog'
import {readAnswer} from './answer'
import type {AlipayHkApp} from './types'

/** Stands in for the AlipayHK app. The sandbox's order string is the URL that accepts the payment. */
export const AlipayHk: AlipayHkApp = {
  alipay: order =>
    new Promise(answer => {
      const cancel = () => answer(readAnswer({resultStatus: '6001', memo: ''}))
      const pay = async () => {
        const reply = await window.fetch(order, {method: 'POST'}).catch(() => undefined)
        answer(readAnswer(reply?.ok ? {resultStatus: '9000', memo: ''} : {resultStatus: '4000', memo: '未能付款'}))
      }
      openDialog({
        title: 'AlipayHK',
        message: '付款給 Vako？\nPay Vako?',
        choices: [
          {text: '取消 Cancel', isQuiet: true, onPress: cancel},
          {text: '付款 Pay', onPress: () => void pay()},
        ],
        onDismiss: cancel,
      })
    }),
}

export type * from './types'
