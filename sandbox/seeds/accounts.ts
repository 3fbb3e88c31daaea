/** User id of pro@example.com, who owns the seeded profiles, quotes, conversations, orders and bills. */
export const PRO_ID = '202405120317'

/** An account. The app gets all but the last three fields, and a session token. */
export interface Account {
  userId: string
  userType: 'S' | 'C'
  storeOwner: boolean
  fullname: string
  /** The nickname. */
  name: string
  email: string
  countryCode: string
  phone: string
  phoneVerified: boolean
  logoUrl: string
  fbId?: string
  lineId?: string
  hasSupplierInfo: boolean
  hasUserSetupProfile: boolean
  realNameVerifyStatus: '' | 'NEED_UPLOAD' | 'READY_REVIEW' | 'APPROVED' | 'EXPIRING' | 'EXPIRED' | 'REJECTED'
  mustResetPassword: boolean
  tempPassword: boolean
  firstTimeLogin: boolean
  /** Never sent to the app. */
  password: string
  /** Ids at the sign-in providers, never sent to the app. */
  providers: Partial<Record<Provider, string>>
  /** While true every session of the account is refused; the next sign-in clears it. */
  sessionEnded: boolean
}

export type Provider = 'apple' | 'google' | 'facebook' | 'line'

const account = (overrides: Partial<Account> & Pick<Account, 'userId'>): Account => ({
  userType: 'S',
  storeOwner: false,
  fullname: '',
  name: '',
  email: '',
  countryCode: '+852',
  phone: '',
  phoneVerified: true,
  logoUrl: '',
  hasSupplierInfo: true,
  hasUserSetupProfile: true,
  realNameVerifyStatus: 'NEED_UPLOAD',
  mustResetPassword: false,
  tempPassword: false,
  firstTimeLogin: false,
  password: 'vako1234',
  providers: {},
  sessionEnded: false,
  ...overrides,
})

/** An account that just registered. */
export const newAccount = (overrides: Partial<Account> & Pick<Account, 'userId'>): Account =>
  account({hasUserSetupProfile: false, firstTimeLogin: true, ...overrides})

export const seedAccounts = (): {users: Record<string, Account>; endedSessions: string[]} => ({
  /** Keyed by a short name; accounts that register later are keyed by user id. */
  users: {
    pro: account({
      userId: PRO_ID,
      storeOwner: true,
      fullname: '陳樂怡',
      name: 'Lok Yi',
      email: 'pro@example.com',
      phone: '91234567',
      logoUrl: '/pictures/portrait/lok-yi.svg',
      realNameVerifyStatus: 'APPROVED',
      providers: {apple: 'apple-known', google: 'google-known', facebook: 'facebook-known', line: 'line-known'},
    }),
    new: newAccount({userId: '202606010428', fullname: '何梓晴', email: 'new@example.com', phone: '92345678'}),
    noEmail: account({userId: '202502140533', fullname: '李家俊', phone: '93456789'}),
    unverified: account({
      userId: '202503080644',
      fullname: '黃詠琳',
      email: 'unverified@example.com',
      phone: '94567890',
      phoneVerified: false,
    }),
    reset: account({
      userId: '202411250755',
      fullname: '張志明',
      email: 'reset@example.com',
      phone: '95678901',
      mustResetPassword: true,
      tempPassword: true,
    }),
    customer: account({
      userId: '202407190866',
      userType: 'C',
      fullname: '林美珊',
      name: 'Sandy',
      email: 'customer@example.com',
      phone: '96789012',
      hasSupplierInfo: false,
      hasUserSetupProfile: false,
    }),
  },
  endedSessions: [],
})
