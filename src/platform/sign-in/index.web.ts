import {openDialog} from '../browser/dialog'
import {device} from '../device'
import type {ProviderAnswer, ProviderSignIn} from './types'

const names = {apple: 'Apple', google: 'Google', facebook: 'Facebook', line: 'LINE'}

/** A dialog stands in for each provider's own window. The sandbox accepts the tokens. */
export const providers: ProviderSignIn = {
  isAvailable: provider => provider !== 'apple' || device.os === 'ios',
  signIn: (provider, scopes = []) =>
    new Promise<ProviderAnswer>(resolve => {
      const signedIn = (who: string) => () =>
        resolve({
          status: 'signedIn',
          accessToken: `${provider}-${who}`,
          userId: `${provider}-${who}`,
          permissions: scopes,
        })
      const cancel = () => resolve({status: 'cancelled'})
      openDialog({
        title: names[provider],
        message: `Continue with ${names[provider]}?`,
        choices: [
          {text: 'Known account', onPress: signedIn('known')},
          {text: 'New account', onPress: signedIn('new')},
          {
            text: 'Fail',
            isDangerous: true,
            onPress: () => resolve({status: 'failed', message: `${names[provider]} does not answer`}),
          },
          {text: 'Cancel', isQuiet: true, onPress: cancel},
        ],
        onDismiss: cancel,
      })
    }),
  signOut: async () => {},
}

export type * from './types'
