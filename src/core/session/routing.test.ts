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
const asks = (...fields: string[]) => overHome('UpdateProfile', {mode: 'update', methodFrom: 'validate', fields})

beforeEach(() => {
  jest.mocked(navReset).mockClear()
  showFirst('LanguageSelect')
})

test.each<[who: string, user: SignedInUser, reset: object]>([
  ['an unproven phone', {...complete, phoneVerified: false}, asks('phone')],
  ['neither e-mail nor phone', {}, asks('email', 'phone')],
  ['a password to replace', {...complete, mustResetPassword: true, tempPassword: true}, overHome('ResetPassword')],
  ['a password that is no temporary one', {...complete, mustResetPassword: true}, alone('Supplier')],
  ['a first sign-in', {...complete, firstTimeLogin: true}, alone('CreateProfileInstruction')],
  ['a complete account', complete, alone('Supplier')],
])('%s leads to its own first screen', (_who, user, reset) => {
  handleAuthSuccess(user)
  expect(navReset).toHaveBeenCalledWith(reset)
})

test.each([
  ['a screen', 'Supplier', 'SupplierRequestView', false],
  ['the first profile', 'CreateProfileInstruction', 'CreateSupplierProfile', true],
  ['the first profile, which counts as begun', 'CreateProfileInstruction', 'CreateSupplierProfile', false],
])('who had to sign in on the way to %s is back on it', (_what, home, screen, firstTimeLogin) => {
  const routes = [home, screen, 'LoginRoute'].map(name => ({name, key: name}))
  jest
    .mocked(navigationService.getRootState)
    .mockReturnValue({routes} as ReturnType<typeof navigationService.getRootState>)
  handleAuthSuccess({...complete, firstTimeLogin})
  expect(navReset).toHaveBeenCalledWith({index: 1, routes: routes.slice(0, 2)})
})

test('who comes back finds the home tabs as they were; somebody else gets new ones', () => {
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
