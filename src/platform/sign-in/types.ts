export type ProviderName = 'apple' | 'google' | 'facebook' | 'line'
export type ProviderAnswer =
  | {status: 'signedIn'; accessToken: string; userId?: string; permissions?: string[]}
  | {status: 'cancelled'}
  | {status: 'failed'; message?: string}
/** Each provider's own window. */
export interface ProviderSignIn {
  isAvailable(provider: ProviderName): boolean
  signIn(provider: ProviderName, scopes?: string[]): Promise<ProviderAnswer>
  signOut(provider: ProviderName): Promise<void>
}
