import {applyMiddleware, combineReducers, legacy_createStore as createStore} from 'redux'
import createSagaMiddleware from 'redux-saga'
import {
  clearProfileForm,
  clearSetup,
  copyDataFromProfile,
  createLicense,
  createPriceItem,
  deleteLicense,
  deletePriceItem,
  deleteProfile,
  enableProfile,
  fetchProfile,
  fetchProfiles,
  logout,
  migrateProfile,
  submitProfile,
  translateProfile,
  updateLicense,
  updatePriceItem,
  updateProfile,
  updateProfileMedias,
} from '@/core'
import type {Action} from '@/core'
import {sessionOwner} from '@/core/session/owner'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {openProfileForm, openProfileList, refetchProfile} from '../actions'
import {supplierProfileReducer} from '../slice'
import {supplierProfileSaga} from '.'

const regions = {
  51: {
    cityLabel: '香港',
    regionLabel: '全香港',
    regionCode: 51,
    districts: [{value: 104, label: '中環'}],
    districtsWithRegion: [],
  },
}
const intro = (text: string) => JSON.stringify([{type: 'paragraph', children: [{text}]}])
const inEditor = (text: string) => JSON.stringify([{type: 'paragraph', content: [{type: 'text', text, marks: null}]}])

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

type Reply = object | null | (() => ScriptedReply | null | Promise<ScriptedReply | null>)

/** Runs the slice and the sagas against a back end that replies from the table; null means no reply. */
function start(replies: Record<string, Reply>) {
  const saga = createSagaMiddleware()
  const errors: unknown[] = []
  const reducer = combineReducers({
    auth: () => ({user: {nftoken: 'token', hasUserSetupProfile: true}}),
    intl: () => ({locale: 'zh-hk', localeDisplay: 'zh-hk', country: 'HK', regions}),
    supplier: combineReducers({profile: supplierProfileReducer}),
    errors: (state: null = null, action: Action) => {
      if (action.type === 'TRIGGER_MODAL_ERROR') errors.push(action.error)
      return state
    },
  })
  const store = createStore(reducer, applyMiddleware(saga))
  saga.run(supplierProfileSaga)
  const sent: {call: string; query: Record<string, string>; body: Record<string, unknown>}[] = []
  fakeHttp.reply = request => {
    const url = new URL(request.url)
    const call = `${request.method} ${url.pathname}`
    sent.push({
      call,
      query: Object.fromEntries(url.searchParams),
      body: request.body ? (JSON.parse(String(request.body)) as Record<string, unknown>) : {},
    })
    const reply = replies[call] ?? (call in replies ? null : {})
    if (typeof reply === 'function') return reply() as ScriptedReply | null
    return reply && {json: {success: true, ...reply}}
  }
  const profileState = () => store.getState().supplier.profile
  const send = async (action: Action, wait = 10) => {
    store.dispatch(action)
    await jest.advanceTimersByTimeAsync(wait)
    return profileState()
  }
  return {send, sent, errors, profileState}
}
const refusal = {success: false, errorCode: '00023', errorMessage: '系統繁忙'}
/** Long enough for an error dialog, which waits until the loading overlay has closed. */
const DIALOG = 200

test('a new profile is saved in the language of the app, even after another was edited in English', async () => {
  const {send, sent} = start({
    'GET /api/profile/A': {data: {id: 'A'}},
    'POST /api/profile': {data: {id: 'N', status: 'DRAFT', categories: ['LAMA']}},
    'GET /api/profile/N': {data: {id: 'N', profileName: '樂怡'}},
  })
  await send(fetchProfile('A', {localeId: 'en', edit: true}))
  await send(clearProfileForm())
  await send(openProfileForm(1))
  const created = await send(updateProfile({categories: ['LAMA'], fields: ['categories'], status: 'DRAFT'}))
  expect(created).toMatchObject({
    updatedProfile: true,
    profileLocaleId: 'zh-hk',
    initialValues: {id: 'N', categories: 'LAMA'},
  })
  await send(updateProfile({id: 'N', profileName: '樂怡', fields: ['profileName']}))
  expect(sent.slice(1).map(({call, query, body}) => [call, body.localeId ?? query.localeId])).toEqual([
    ['POST /api/profile', 'zh-hk'],
    ['POST /api/profile/N/content', 'zh-hk'],
    ['GET /api/profile/N', 'zh-hk'],
  ])
})

test('a draft whose creation got no reply is found on retry, not created twice', async () => {
  const {send, sent, errors} = start({
    'POST /api/profile': null,
    'GET /api/profile': {
      data: [
        {id: 'N', status: 'DRAFT', categories: ['LAMA']},
        {id: 'A', status: 'ON', categories: ['LAMA']},
      ],
    },
  })
  const create = updateProfile({categories: ['LAMA'], fields: ['categories'], status: 'DRAFT'})
  expect(await send(create, DIALOG)).toMatchObject({updatingProfile: false, updatedProfile: false})
  expect(errors).toHaveLength(1)
  expect(await send(create)).toMatchObject({updatedProfile: true, profileDetail: {id: 'N'}})
  expect(sent.filter(({call}) => call === 'POST /api/profile')).toHaveLength(1)
})

test('the form and the list show what was saved even if the profile cannot be re-fetched', async () => {
  const record = {
    id: 'A',
    profileName: '舊',
    description: intro('舊的介紹'),
    descriptionFormat: 'JSON',
    districts: [104],
  }
  let reads = 0
  const {send, errors} = start({
    'GET /api/profile': {data: [record, {id: 'B'}]},
    'GET /api/profile/A': () => (reads++ ? {json: refusal} : {json: {success: true, data: record}}),
  })
  await send(fetchProfiles())
  await send(fetchProfile('A', {edit: true}))
  const plans = [{name: '首堂', detail: '半價', price: '200'}]
  await send(updateProfile({id: 'A', promotionPlan: plans, fields: ['promotionPlan']}))
  const state = await send(updateProfile({id: 'A', profileName: '新', fields: ['profileName']}))
  expect(errors).toEqual([])
  expect(state).toMatchObject({
    updatedProfile: true,
    initialValues: {
      profileName: '新',
      description: inEditor('舊的介紹'),
      districts: {city51: [104]},
      promotionPlanForm: {values: plans},
    },
    profiles: [{id: 'A', profileName: '新'}, {id: 'B'}],
  })
})

test('the list and the form each keep their own language when they are re-fetched', async () => {
  const {send, sent} = start({
    'GET /api/profile': {data: [{id: 'A', profileName: 'English'}]},
    'GET /api/profile/A': {data: {id: 'A', profileName: '中文'}},
  })
  await send(fetchProfiles({localeId: 'en'}))
  await send(enableProfile('A'))
  await send(fetchProfile('A', {localeId: 'zh-hk', edit: true}))
  const state = await send(createLicense('A', {attachments: ['/1.jpg'], licenseName: '證書'}))
  expect(state).toMatchObject({
    updatedLicense: true,
    profiles: [{profileName: 'English'}],
    profileDetail: {profileName: '中文'},
  })
  expect(
    sent.filter(({call}) => call.startsWith('GET')).map(({call, query}) => [call, query.localeId, query.edit]),
  ).toEqual([
    ['GET /api/profile', 'en', undefined],
    ['GET /api/profile', 'en', undefined],
    ['GET /api/profile/A', 'zh-hk', 'true'],
    ['GET /api/profile/A', 'zh-hk', 'true'],
  ])
})

test.each([
  ['ON', true],
  ['OFF', false],
])('if publishing gets no reply and the list then says %s, it counts as done: %s', async (status, isDone) => {
  const {send, errors} = start({'POST /api/profile/on': null, 'GET /api/profile': {data: [{id: 'A', status}]}})
  expect(await send(enableProfile('A'))).toMatchObject({
    profileStatusUpdated: isDone,
    updatingProfileStatus: false,
    profiles: [{status}],
  })
  expect(errors).toHaveLength(isDone ? 0 : 1)
})

test('a licence whose creation got no reply is found on retry, not created twice', async () => {
  let reads = 0
  const license = {id: 'L', licenseName: '證書', attachments: ['/1.jpg']}
  const {send, errors, sent} = start({
    'POST /api/profile/A/license': null,
    // The connection is still down when the app looks for the licence.
    'GET /api/profile/A': () => {
      reads++
      return reads === 2
        ? null
        : {json: {success: true, data: {id: 'A', profileLicenses: reads === 1 ? [] : [license]}}}
    },
  })
  await send(fetchProfile('A', {edit: true}))
  const add = createLicense('A', {attachments: ['/1.jpg'], licenseName: '證書'}, {showError: true})
  for (const _ of ['sent', 'looked for']) expect(await send(add, DIALOG)).toMatchObject({updatedLicense: false})
  expect(await send(add)).toMatchObject({updatedLicense: true, profileDetail: {profileLicenses: [license]}})
  expect(errors).toHaveLength(2)
  expect(sent.filter(({call}) => call.startsWith('POST'))).toHaveLength(1)
})

test.each([
  ['got no reply', null, null],
  ['was refused in part', {}, {json: refusal}],
])('retrying a submission that %s sends only the missing parts', async (_, review, firstReply) => {
  let applications = 0
  const {send, sent} = start({
    'POST /api/profile/submitReview': review,
    'POST /api/profile/N/contract/apply': () => (applications++ ? {json: {success: true}} : firstReply),
    'GET /api/profile/N': () => ({
      json: {success: true, data: applications ? {id: 'N', readProListingTC: true, status: 'READY_REVIEW'} : {id: 'N'}},
    }),
  })
  const submission = submitProfile({profileId: 'N', autoList: true, createContract: true})
  expect(await send(submission)).toMatchObject({profileSubmitted: false, submittingProfile: false})
  expect(await send(submission)).toMatchObject({profileSubmitted: true})
  expect(sent.slice(4).map(({call}) => call)).toEqual(['GET /api/profile/N', 'POST /api/profile/N/contract/apply'])
})

test('the list ignores a stale reply to an earlier request, and any reply after a sign-out', async () => {
  const pending: ((reply: ScriptedReply) => void)[] = []
  const {send, profileState} = start({'GET /api/profile': () => new Promise(resolve => pending.push(resolve))})
  const replyTo = async (index: number, id: string) => {
    pending[index]?.({json: {success: true, data: [{id}]}})
    await jest.advanceTimersByTimeAsync(10)
  }
  await send(fetchProfiles({localeId: 'zh-hk'}))
  await send(fetchProfiles({localeId: 'en'}))
  await replyTo(1, 'english')
  await replyTo(0, 'chinese')
  expect(profileState()).toMatchObject({profiles: [{id: 'english'}], profilesLocaleId: 'en', isFetchingProfiles: false})

  await send(fetchProfiles())
  await send(logout())
  await replyTo(2, 'previous user')
  expect(profileState().profiles).toEqual([])
})

test('a form is not affected by the late cleanup or the late reply of the previous one', async () => {
  const pending: ((reply: ScriptedReply) => void)[] = []
  const {send, profileState} = start({
    'GET /api/profile/A': () => new Promise(resolve => pending.push(resolve)),
    'GET /api/profile/B': {data: {id: 'B'}},
  })
  await send(openProfileForm(1))
  await send(fetchProfile('A'))
  await send(clearProfileForm(1))
  pending[0]?.({json: {success: true, data: {id: 'A'}}})
  expect(await send(openProfileForm(2))).toMatchObject({profileFetched: false, profileDetail: {}})
  await send(fetchProfile('B'))
  await send(clearProfileForm(1))
  expect(profileState()).toMatchObject({profileFetched: true, profileDetail: {id: 'B'}})
})

test('a late re-fetch does not overwrite the same profile after it was opened in another language', async () => {
  const pending: ((reply: ScriptedReply) => void)[] = []
  const {send} = start({'GET /api/profile/A': () => new Promise(resolve => pending.push(resolve))})
  const replyTo = async (index: number, profileName: string) => {
    pending[index]?.({json: {success: true, data: {id: 'A', profileName}}})
    return await send({type: 'any'})
  }
  await send(openProfileForm(1))
  await send(fetchProfile('A', {localeId: 'zh-hk'}))
  await replyTo(0, '樂怡')
  await send(refetchProfile())
  await send(clearProfileForm(1))
  await send(openProfileForm(2))
  await send(fetchProfile('A', {localeId: 'en'}))
  await replyTo(2, 'Lok Yi')
  expect(await replyTo(1, '樂怡')).toMatchObject({profileDetail: {profileName: 'Lok Yi'}})
})

test.each([
  ['an empty one is not saved', '', undefined],
  ['a plain text is saved as a paragraph', 'Hello', intro('Hello')],
  ['blocks are saved as they are', intro('Hello'), intro('Hello')],
  ['other JSON is saved as a paragraph of text', '{"a":1}', intro('{"a":1}')],
])('translations of the introduction by the AI: %s', async (_kind, output, saved) => {
  const {send, sent} = start({
    'POST /api/ai/simple': {data: {output}},
    'GET /api/profile/A': {data: {id: 'A', description: intro('你好'), descriptionFormat: 'JSON'}},
  })
  await send(fetchProfile('A'))
  expect(await send(translateProfile('A', 'en'), DIALOG)).toMatchObject({
    profileTranslated: true,
    profileLocaleId: 'en',
  })
  expect(sent.find(({call}) => call.endsWith('/content'))?.body.description).toBe(saved)
})

test('translating into English starts from the Chinese version, even if the English one is open', async () => {
  const {send, sent} = start({
    'POST /api/ai/simple': {data: {output: 'Hello'}},
    'GET /api/profile/A': () => ({
      json: {
        success: true,
        data: {id: 'A', description: intro(sent.at(-1)?.query.localeId ?? ''), descriptionFormat: 'JSON'},
      },
    }),
  })
  await send(fetchProfile('A', {localeId: 'en', edit: true}))
  await send(translateProfile('A', 'en'), DIALOG)
  const {input} = sent.find(({call}) => call === 'POST /api/ai/simple')?.body ?? {}
  expect(JSON.parse(String(input))).toEqual({targetLocale: 'en', content: intro('zh-hk')})
})

test('translating a profile updates its languages in the list, but not the texts shown there', async () => {
  const {send} = start({
    'GET /api/profile': {data: [{id: 'A', profileName: '中文', existingLangs: ['zh-hk']}]},
    'GET /api/profile/A': {data: {id: 'A', profileName: 'English', existingLangs: ['zh-hk', 'en']}},
  })
  await send(fetchProfiles({localeId: 'zh-hk'}))
  const {profiles} = await send(translateProfile('A', 'en'), 2 * DIALOG)
  expect(profiles).toEqual([{id: 'A', profileName: '中文', existingLangs: ['zh-hk', 'en']}])
})

test('copying another profile fills in the basic information without resetting the form', async () => {
  const {send} = start({
    'GET /api/profile/N': {data: {id: 'N', categories: ['LAMA']}},
    'GET /api/profile/A': {
      data: {id: 'A', categories: ['LACH'], profileName: '樂怡', description: '純文字', website: 'https://a.hk'},
    },
  })
  const {formStart} = await send(fetchProfile('N'))
  const {initialValues, ...state} = await send(copyDataFromProfile({profileId: 'A', localeId: ''}), DIALOG)
  expect(initialValues).toMatchObject({
    id: 'N',
    categories: 'LAMA',
    profileName: '樂怡',
    description: '純文字',
    website: undefined,
  })
  expect(state.profileDataCopied).toBe(true)
  expect(state.formStart).toBe(formStart)
})

describe('migrating an old profile', () => {
  const order = {fields: ['categories'], categories: ['HDAC'], copyFromProfile: 'A', status: 'DRAFT'}
  const draft = {id: 'N', categories: ['HDAC'], profileName: '明哥'}

  test('copies its content, and converts the introduction to the new format', async () => {
    const onSuccessCallback = jest.fn()
    const {send, sent} = start({
      'POST /api/profile': {data: draft},
      'GET /api/profile/A': {
        data: {id: 'A', description: '二十年\n經驗', descriptionFormat: 'TEXT', address: '', serviceDistricts: []},
      },
    })
    expect(await send(migrateProfile(order, {onSuccessCallback}), DIALOG)).toMatchObject({profileMigrated: true})
    expect(sent.at(-1)?.body).toMatchObject({
      id: 'N',
      description: intro('二十年\n經驗'),
      descriptionFormat: 'JSON',
      fields: ['categories', 'profileName', 'description', 'serviceDistricts'],
    })
    expect(onSuccessCallback).toHaveBeenCalledWith(draft)
  })

  test('reports a failure if the old profile cannot be read, and reuses the draft on retry', async () => {
    const onSuccessCallback = jest.fn()
    let reads = 0
    const {send, sent, errors} = start({
      'POST /api/profile': {data: {...draft, status: 'DRAFT'}},
      'GET /api/profile': () => ({json: reads ? refusal : {success: true, data: [{id: 'A', profileVersion: 'v1'}]}}),
      'GET /api/profile/A': () => ({json: reads++ ? {success: true, data: {id: 'A', address: '旺角'}} : refusal}),
    })
    await send(fetchProfiles())
    expect(await send(migrateProfile(order, {onSuccessCallback}), DIALOG)).toMatchObject({
      profileMigrated: false,
      migratingProfile: false,
    })
    expect(errors).toHaveLength(1)
    expect(onSuccessCallback).not.toHaveBeenCalled()

    expect(await send(migrateProfile(order, {onSuccessCallback}), DIALOG)).toMatchObject({profileMigrated: true})
    expect(onSuccessCallback).toHaveBeenCalledWith(expect.objectContaining({id: 'N'}))
    expect(sent.filter(({call}) => call === 'POST /api/profile').map(({body}) => body.id)).toEqual([undefined, 'N'])
  })
})

const photo = (id: string) => ({id, mediaType: 'IMAGE', mediaUrl: `/${id}.jpg`})

test('photos of two profiles are saved in parallel, and shown without waiting for a re-fetch', async () => {
  let reads = 0
  const {send} = start({
    'GET /api/profile': {data: [{id: 'A'}, {id: 'B'}]},
    'POST /api/profile/media': () => new Promise(resolve => setTimeout(resolve, 30, {json: {success: true}})),
    // The re-fetch after the save never ends.
    'GET /api/profile/A': () => (reads++ ? new Promise(() => {}) : {json: {success: true, data: {id: 'A'}}}),
    'GET /api/profile/B': {data: {id: 'B', medias: null}},
  })
  await send(fetchProfiles())
  expect(await send(updateProfileMedias('A', [photo('1')]))).toMatchObject({savingMediaOf: ['A']})
  expect(await send(updateProfileMedias('B', [photo('2')]), 50)).toMatchObject({
    savingMediaOf: [],
    profiles: [
      {id: 'A', medias: [photo('1')]},
      {id: 'B', medias: [photo('2')]},
    ],
  })
})

test('a list that was requested before photos were saved does not remove them', async () => {
  const pending: ((reply: ScriptedReply) => void)[] = []
  let saved: () => void = () => {}
  const {send, profileState} = start({
    'GET /api/profile': () => new Promise(resolve => pending.push(resolve)),
    'POST /api/profile/media': () =>
      new Promise(resolve => {
        saved = () => resolve({json: {success: true}})
      }),
    'GET /api/profile/A': {data: {id: 'A', medias: null}},
  })
  await send(openProfileList(1))
  await send(updateProfileMedias('A', [photo('1')]))
  // The save is still in flight when the pro leaves the list and comes back.
  await send(clearSetup(1))
  expect(await send(openProfileList(2))).toMatchObject({savingMediaOf: ['A']})
  await send(fetchProfiles())
  saved()
  await jest.advanceTimersByTimeAsync(10)
  pending[0]?.({json: {success: true, data: [{id: 'A', medias: []}]}})
  pending[1]?.({json: {success: true, data: [{id: 'A', medias: [photo('1')]}]}})
  await jest.advanceTimersByTimeAsync(10)
  expect(profileState()).toMatchObject({savingMediaOf: [], profiles: [{medias: [photo('1')]}]})
})

test('saving photos keeps those added elsewhere and those just saved, even if re-fetches are stale', async () => {
  let stored = [photo('1')]
  const {send, sent} = start({
    'GET /api/profile': () => ({json: {success: true, data: [{id: 'A', medias: stored}]}}),
    'GET /api/profile/A': () => ({json: {success: true, data: {id: 'A', medias: stored}}}),
  })
  await send(fetchProfiles())
  stored = [photo('1'), photo('computer')]
  await send(updateProfileMedias('A', [photo('2')]))
  // Not awaited: the next save is sent while this one is still in flight.
  void send(updateProfileMedias('A', [photo('3')]))
  const {profiles} = await send(updateProfileMedias('A', [photo('2')], {former: [photo('1'), photo('2')]}), 50)
  const saved = sent
    .filter(({call}) => call.startsWith('POST'))
    .map(({body}) => (body.medias as {id: string}[]).map(({id}) => id).join())
  expect(saved).toEqual(['1,computer,2', '1,computer,2,3', 'computer,2,3'])
  expect(profiles[0]?.medias?.map(({id}) => id).join()).toBe('computer,2,3')
})

test('changing a promotion plan keeps another one that was added elsewhere', async () => {
  const [first, second, third, tried] = ['首堂', '暑期', '早鳥', '早'].map(name => ({
    name,
    detail: '半價',
    price: '200',
  }))
  const {send, sent} = start({'GET /api/profile/A': {data: {id: 'A', promotionPlan: [first, second, tried]}}})
  const planChange = {former: [first], next: [third], tried: [tried]}
  await send(updateProfile({id: 'A', promotionPlan: [third], fields: ['promotionPlan']}, {planChange}))
  expect(sent.find(({call}) => call.startsWith('POST'))?.body.promotionPlan).toEqual([second, third])
})

test('opening and closing the profile list above a form leaves the form unchanged', async () => {
  const {send} = start({'GET /api/profile/A': {data: {id: 'A', profileName: '樂怡'}}})
  await send(openProfileForm(1))
  await send(fetchProfile('A'))
  await send(openProfileList(2))
  expect(await send(clearSetup(2))).toMatchObject({profileFetched: true, formStart: {profileName: '樂怡'}})
})

describe('when the open profile cannot be re-fetched after a change', () => {
  const license = {id: 'L', licenseName: '證書', attachments: ['/1.jpg']}
  const item = {
    id: 'I',
    subject: '試堂',
    description: '',
    priceType: 'FIXED',
    price: 20000,
    unit: {value: 'HOUR', label: '小時'},
  }
  const added = {subject: '考試班', description: '每日', price: 1999, unit: 'HOUR'}
  const open = async () => {
    let isDown = false
    let stored: object = {id: 'A', supplierItems: [item], profileLicenses: [license]}
    const app = start({'GET /api/profile/A': () => ({json: isDown ? refusal : {success: true, data: stored}})})
    await app.send(fetchProfile('A', {edit: true}))
    isDown = true
    return {
      ...app,
      reconnect: (profile: object) => {
        isDown = false
        stored = profile
      },
    }
  }

  test.each<[string, Action, object]>([
    [
      'an added price item',
      createPriceItem('A', added),
      {supplierItems: [item, {...added, id: expect.any(String), priceType: 'FIXED', unit: item.unit}]},
    ],
    [
      'a changed price item',
      updatePriceItem('I', {subject: '試堂', description: ''}),
      {supplierItems: [{subject: '試堂', priceType: 'NMI'}]},
    ],
    ['a deleted price item', deletePriceItem('I'), {supplierItems: []}],
    [
      'an added licence',
      createLicense('A', {attachments: ['/2.jpg'], licenseName: '獎狀'}),
      {profileLicenses: [license, {licenseName: '獎狀'}]},
    ],
    [
      'a renamed licence',
      updateLicense('L', {attachments: ['/1.jpg'], licenseName: '新'}),
      {profileLicenses: [{id: 'L', licenseName: '新'}]},
    ],
    ['a deleted licence', deleteLicense('L', {}), {profileLicenses: []}],
  ])('it still reflects %s', async (_, action, profileDetail) => {
    const {send} = await open()
    expect(await send(action, 2 * DIALOG)).toMatchObject({profileDetail})
  })

  test('it later finds the real id of a new price item in order to delete it', async () => {
    const {send, sent, reconnect} = await open()
    const {profileDetail} = await send(createPriceItem('A', added), DIALOG)
    const {id = ''} = profileDetail.supplierItems?.[1] ?? {}
    reconnect({id: 'A', supplierItems: [item, {...item, id: 'N', subject: '考試班'}]})
    await send(deletePriceItem(id), 2 * DIALOG)
    expect(sent.filter(({call}) => call.startsWith('POST')).at(-1)).toMatchObject({
      call: 'POST /api/profile/item/N',
      body: {action: 'D'},
    })
  })
})

const examClass = {subject: '考試班', description: '', price: 1999}
test.each([
  [
    'a retry with changes updates it',
    {subject: '考試週', description: '', price: 2500},
    [{action: 'U', subject: '考試週', price: 2500}],
    () => null,
  ],
  ['an identical retry sends nothing', examClass, [], () => null],
  ['a retry before the reply sends nothing', examClass, [], () => new Promise<null>(() => {})],
  [
    'a retry after a new sign-in sends nothing',
    examClass,
    [],
    () => {
      sessionOwner.set(undefined)
      return null
    },
  ],
])('a price item that was stored without a reply is not added twice: %s', async (_, again, corrections, reply) => {
  let items: object[] = []
  const {send, sent} = start({
    'POST /api/profile/A/item': () => {
      items = [{...examClass, id: 'N', priceType: 'FIXED'}]
      return reply()
    },
    'GET /api/profile/A': () => ({json: {success: true, data: {id: 'A', supplierItems: items}}}),
  })
  sessionOwner.set('U')
  await send(fetchProfile('A', {edit: true}))
  await send(createPriceItem('A', examClass), DIALOG)
  sessionOwner.set('U')
  expect(await send(createPriceItem('A', again, ['考試班']), DIALOG)).toMatchObject({updatedPriceItem: true})
  expect(
    sent
      .filter(({call}) => call.startsWith('POST'))
      .slice(1)
      .map(({call, body}) => [call, body]),
  ).toEqual(corrections.map(body => ['POST /api/profile/item/N', expect.objectContaining(body)]))
})

test.each([
  ['published', enableProfile('A'), [{id: 'A', status: 'ON'}, {id: 'B'}]],
  ['deleted', deleteProfile('A'), [{id: 'B'}]],
])('the list shows that a profile was %s even if it cannot be re-fetched', async (_, action, profiles) => {
  let reads = 0
  const {send, errors} = start({
    'GET /api/profile': () => ({
      json: reads++ ? refusal : {success: true, data: [{id: 'A', status: 'OFF'}, {id: 'B'}]},
    }),
  })
  await send(fetchProfiles())
  expect((await send(action)).profiles).toEqual(profiles)
  expect(errors).toEqual([])
})

test.each([
  ['gone', []],
  ['still there', [{id: 'X'}]],
])('a refused deletion counts as done only if its target is gone: it is %s', async (which, left) => {
  const {send, errors} = start({
    'POST /api/profile/X/delete': refusal,
    'POST /api/profile/item/X': refusal,
    'GET /api/profile': {data: left},
    'GET /api/profile/A': {data: {id: 'A', supplierItems: left}},
  })
  const isGone = which === 'gone'
  await send(fetchProfile('A', {edit: true}))
  expect(await send(deleteProfile('X'))).toMatchObject({profileDeleted: isGone, profiles: left})
  expect(await send(deletePriceItem('X'), 2 * DIALOG)).toMatchObject({
    deletedPriceItem: isGone,
    profileDetail: {supplierItems: left},
  })
  expect(errors).toHaveLength(isGone ? 0 : 2)
})

test('saving a profile in another language marks the list as outdated until it is re-fetched', async () => {
  const {send} = start({
    'GET /api/profile': {data: [{id: 'A', profileName: '中文'}]},
    'GET /api/profile/A': {data: {id: 'A', profileName: 'English'}},
  })
  await send(fetchProfiles({localeId: 'zh-hk'}))
  await send(fetchProfile('A', {localeId: 'en', edit: true}))
  expect(await send(updateProfile({id: 'A', profileName: 'English', fields: ['profileName']}))).toMatchObject({
    isListOutdated: true,
    profiles: [{profileName: '中文'}],
  })
  expect(await send(fetchProfiles({localeId: 'zh-hk'}))).toMatchObject({isListOutdated: false})
})
