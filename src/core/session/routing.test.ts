import {navigationService, navReset} from '../navigation/service'
import {createTestStore} from '../testStore'
import {SIGNIN} from './actions'
import type {SignedInUser} from './actions'
import {handleAuthSuccess} from './routing'

jest.mock('../navigation/service', () => ({navReset: jest.fn(), navigationService: {getRootState: jest.fn()}}))

const complete = {userId: 'A', email: 'a@b.c', phone: '91234567', phoneVerified: true}
const showFirst = (name: string) =>
  jest
    .mocked(navigationService.getRootState)
    .mockReturnValue({routes: [{name, key: name}]} as ReturnType<typeof navigationService.getRootState>)
const overHome = (name: string, params?: object) => ({
  index: 1,
  routes: [{name: 'Supplier'}, {name: 'LoginRoute', state: {routes: [{name, params}]}}],
})
const alone = (name: string) => ({index: 0, routes: [{name}]})
const requires = (...fields: string[]) => overHome('UpdateProfile', {mode: 'update', methodFrom: 'validate', fields})

beforeEach(() => {
  jest.mocked(navReset).mockClear()
  showFirst('LanguageSelect')
})

test.each<[who: string, user: SignedInUser, reset: object]>([
  ['an unverified phone number has to verify it', {...complete, phoneVerified: false}, requires('phone')],
  ['neither an e-mail address nor a phone number has to add both', {}, requires('email', 'phone')],
  [
    'a temporary password has to replace it',
    {...complete, mustResetPassword: true, tempPassword: true},
    overHome('ResetPassword'),
  ],
  [
    '`mustResetPassword` but no temporary password gets the home tabs',
    {...complete, mustResetPassword: true},
    alone('Supplier'),
  ],
  [
    'no earlier sign-in gets the introduction to the first profile',
    {...complete, firstTimeLogin: true},
    alone('CreateProfileInstruction'),
  ],
  ['nothing missing gets the home tabs', complete, alone('Supplier')],
])('after signing in, an account with %s', (_who, user, reset) => {
  handleAuthSuccess(user)
  expect(navReset).toHaveBeenCalledWith(reset)
})

test.each([
  ['a lead', 'Supplier', 'SupplierRequestView', false],
  ['the form for the first profile', 'CreateProfileInstruction', 'CreateSupplierProfile', true],
  [
    'the form for the first profile, although this is not the first sign-in',
    'CreateProfileInstruction',
    'CreateSupplierProfile',
    false,
  ],
])('signing in above an open screen returns to it: %s', (_what, home, screen, firstTimeLogin) => {
  const routes = [home, screen, 'LoginRoute'].map(name => ({name, key: name}))
  jest
    .mocked(navigationService.getRootState)
    .mockReturnValue({routes} as ReturnType<typeof navigationService.getRootState>)
  handleAuthSuccess({...complete, firstTimeLogin})
  expect(navReset).toHaveBeenCalledWith({index: 1, routes: routes.slice(0, 2)})
})

test('the home tabs stay when the same user signs in again, and are reset for another user', () => {
  showFirst('Supplier')
  const store = createTestStore()
  const signIn = (user: SignedInUser) => {
    store.dispatch({type: SIGNIN.SUCCESS, result: {data: user}})
    handleAuthSuccess(user)
  }
  signIn(complete)
  signIn(complete)
  expect(navReset).not.toHaveBeenCalled()
  signIn({...complete, userId: 'B'})
  expect(navReset).toHaveBeenCalledWith(alone('Supplier'))
})
