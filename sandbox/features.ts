import type {Feature} from './kit'
import {accountsRoutes} from './routes/accounts'
import {billsControls, billsRoutes} from './routes/bills'
import {bookingsRoutes} from './routes/bookings'
import {chatControls, chatRoutes} from './routes/chat'
import {coreRoutes} from './routes/core'
import {dealsControls, dealsRoutes} from './routes/deals'
import {filesRoutes} from './routes/files'
import {jobsControls, jobsRoutes} from './routes/jobs'
import {leadsControls, leadsRoutes} from './routes/leads'
import {mapsRoutes} from './routes/maps'
import {notificationsRoutes} from './routes/notifications'
import {payoutsRoutes} from './routes/payouts'
import {proPageRoutes} from './routes/proPage'
import {profilesRoutes} from './routes/profiles'
import {providersRoutes} from './routes/providers'
import {quoteChatRoutes} from './routes/quoteChat'
import {quotesRoutes} from './routes/quotes'
import {referenceRoutes} from './routes/reference'
import {settingsRoutes} from './routes/settings'
import {templatesRoutes} from './routes/templates'
import {walletRoutes} from './routes/wallet'
import {seedAccounts} from './seeds/accounts'
import {seedBills} from './seeds/bills'
import {seedChat} from './seeds/chat'
import {seedCore} from './seeds/core'
import {seedDeals} from './seeds/deals'
import {seedLeads} from './seeds/leads'
import {seedNotifications} from './seeds/notifications'
import {seedPayouts} from './seeds/payouts'
import {seedProfiles} from './seeds/profiles'
import {seedQuotes} from './seeds/quotes'
import {seedReference} from './seeds/reference'
import {seedSettings} from './seeds/settings'
import {seedWallet} from './seeds/wallet'

/** Every feature of the sandbox. What `seed` returns becomes the world's data under the same name. */
export const features = {
  accounts: {seed: seedAccounts, routes: {...accountsRoutes, ...providersRoutes}},
  bills: {seed: seedBills, routes: {...billsRoutes, ...bookingsRoutes}, controls: billsControls},
  chat: {seed: seedChat, routes: chatRoutes, controls: chatControls},
  core: {seed: seedCore, routes: coreRoutes},
  deals: {seed: seedDeals, routes: dealsRoutes, controls: dealsControls},
  files: {routes: filesRoutes},
  jobs: {routes: jobsRoutes, controls: jobsControls},
  leads: {seed: seedLeads, routes: leadsRoutes, controls: leadsControls},
  maps: {routes: mapsRoutes},
  notifications: {seed: seedNotifications, routes: notificationsRoutes},
  payouts: {seed: seedPayouts, routes: payoutsRoutes},
  proPage: {routes: proPageRoutes},
  profiles: {seed: seedProfiles, routes: profilesRoutes},
  quoteChat: {routes: quoteChatRoutes},
  quotes: {seed: seedQuotes, routes: {...quotesRoutes, ...templatesRoutes}},
  reference: {seed: seedReference, routes: referenceRoutes},
  settings: {seed: seedSettings, routes: settingsRoutes},
  wallet: {seed: seedWallet, routes: walletRoutes},
} satisfies Record<string, Feature>

type Features = typeof features
export type WorldData = {
  [Name in keyof Features as Features[Name] extends {seed: unknown} ? Name : never]: Features[Name] extends {
    seed: () => infer Part
  }
    ? Part
    : never
}
