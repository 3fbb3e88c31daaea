export type ProviderName = 'apple' | 'google' | 'facebook' | 'line'
export type ProviderAnswer =
  | {status: 'signedIn'; accessToken: string; userId?: string; permissions?: string[]}
  | {status: 'cancelled'}
  | {status: 'failed'; message?: string}
/** Signs in through a provider's own app or page. */
export interface ProviderSignIn {
  isAvailable(provider: ProviderName): boolean
  signIn(provider: ProviderName, scopes?: string[]): Promise<ProviderAnswer>
  signOut(provider: ProviderName): Promise<void>
}
