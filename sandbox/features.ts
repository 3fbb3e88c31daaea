import type {Feature} from './kit'
import {accountsRoutes} from './routes/accounts'
import {chatControls, chatRoutes, onChatSocket} from './routes/chat'
import {chatToolsRoutes} from './routes/chatTools'
import {coreRoutes} from './routes/core'
import {filesRoutes} from './routes/files'
import {leadsControls, leadsRoutes} from './routes/leads'
import {notificationsRoutes} from './routes/notifications'
import {quoteChatRoutes} from './routes/quoteChat'
import {quotesRoutes} from './routes/quotes'
import {referenceRoutes} from './routes/reference'
import {seedAccounts} from './seeds/accounts'
import {seedChat} from './seeds/chat'
import {seedCore} from './seeds/core'
import {seedLeads} from './seeds/leads'
import {seedNotifications} from './seeds/notifications'
import {seedQuotes} from './seeds/quotes'
import {seedReference} from './seeds/reference'

/** Every feature of the sandbox, each with its own part of a world. */
export const features = {
  accounts: {seed: seedAccounts, routes: accountsRoutes},
  chat: {seed: seedChat, routes: chatRoutes, controls: chatControls, onSocket: onChatSocket},
  chatTools: {seed: () => ({}), routes: chatToolsRoutes},
  core: {seed: seedCore, routes: coreRoutes},
  files: {seed: () => ({}), routes: filesRoutes},
  leads: {seed: seedLeads, routes: leadsRoutes, controls: leadsControls},
  notifications: {seed: seedNotifications, routes: notificationsRoutes},
  quoteChat: {seed: () => ({}), routes: quoteChatRoutes},
  quotes: {seed: seedQuotes, routes: quotesRoutes},
  reference: {seed: seedReference, routes: referenceRoutes},
} satisfies Record<string, Feature>

type Features = typeof features
export type WorldData = {[Name in keyof Features]: ReturnType<Features[Name]['seed']>}
