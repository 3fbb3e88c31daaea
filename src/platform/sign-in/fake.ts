import type {ProviderAnswer, ProviderName, ProviderSignIn} from './types'

export const fakeProviders = {
  available: ['apple', 'google', 'facebook', 'line'] as ProviderName[],
  answer: {status: 'cancelled'} as ProviderAnswer,
  requested: [] as {provider: ProviderName; scopes?: string[]}[],
  signedOut: [] as ProviderName[],
}

export const providers: ProviderSignIn = {
  isAvailable: provider => fakeProviders.available.includes(provider),
  signIn: async (provider, scopes) => {
    fakeProviders.requested.push({provider, scopes})
    return fakeProviders.answer
  },
  signOut: async provider => void fakeProviders.signedOut.push(provider),
}

export type * from './types'
