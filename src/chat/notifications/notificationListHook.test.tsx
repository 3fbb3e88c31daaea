import {act, renderHook} from '@testing-library/react-native'
import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {daySections} from './daySections'
import type {NotificationSection} from './daySections'
import {notificationListHook} from './notificationListHook'
import {mapParams} from './requests'
import type {NotificationFilter, NotificationItem} from './requests'

const notification = (id: number, created = '2020-01-01 10:00:00'): NotificationItem => ({
  id,
  type: 'ANN',
  subject: '',
  viewed: false,
  created,
})

const idsOf = (sections: readonly NotificationSection[]) => sections.flatMap(({data}) => data.map(({id}) => id))

describe('notifications by day', () => {
  beforeEach(() => jest.useFakeTimers({now: new Date('2026-03-01T00:10:00+08:00')}))
  afterEach(() => jest.useRealTimers())

  test.each([
    ['a notification dated tomorrow counts as today', ['03-02 00:01', '03-01 00:05'], {today: [0, 1]}],
    [
      'yesterday, the day before and earlier days have their own sections',
      ['02-28 23:59', '02-27 00:00', '02-26 23:59'],
      {yesterday: [0], pastTwoDays: [1], past: [2]},
    ],
    [
      'a notification without a readable time stays in the section above it',
      ['soon', '02-28 23:59', 'soon'],
      {today: [0], yesterday: [1, 2]},
    ],
    [
      'a day without notifications has no section',
      ['03-01 00:00', '02-20 08:00', '02-19 08:00'],
      {today: [0], past: [1, 2]},
    ],
  ])('%s', (_, moments, days) => {
    const sections = daySections(moments.map((moment, id) => notification(id, `2026-${moment}`)))
    expect(Object.fromEntries(sections.map(section => [section.type, idsOf([section])]))).toEqual(days)
  })
})

test.each([
  ['supplier', 'all', {offset: 0, type: 'all', consumer: false}],
  ['merchant', 'unread', {offset: 0, unread: true}],
  ['consumer', undefined, {offset: 0, consumer: true}],
] as const)('the list of a %s with the filter %s requests %j', (userType, filter, query) => {
  expect(mapParams({offset: 0}, userType, filter)).toEqual(query)
})

/** Opens the list. Requests wait until the test answers or refuses them, in any order. */
async function openList() {
  const replies = new Map<string, (reply: ScriptedReply) => void>()
  fakeHttp.reply = ({url}) =>
    new Promise(resolve => {
      const {searchParams} = new URL(url)
      replies.set(`${searchParams.get('type')} ${searchParams.get('offset')}`, resolve)
    })
  const {result, rerender} = renderHook(
    ({filter}: {filter: NotificationFilter}) => notificationListHook('supplier', filter),
    {
      initialProps: {filter: 'all' as NotificationFilter},
    },
  )
  const settle = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 20)))
  await settle()
  return {
    ids: () => idsOf(result.current.sections),
    list: () => result.current,
    act: async (change: () => unknown) => {
      act(() => void change())
      await settle()
    },
    choose: async (filter: NotificationFilter) => {
      rerender({filter})
      await settle()
    },
    answer: async (question: string, ids: number[], totalCount: number) => {
      const offset = Number(question.split(' ')[1])
      replies.get(question)?.({json: {success: true, data: ids.map(id => notification(id)), offset, totalCount}})
      await settle()
    },
    refuse: async (question: string) => {
      replies.get(question)?.({json: {success: false, errorMessage: 'No'}})
      await settle()
    },
    asked: () => [...replies.keys()],
  }
}

test('pages are joined, and one that is overtaken by a refresh or another filter is dropped', async () => {
  const app = await openList()
  await app.answer('all 0', [9, 8], 30)
  await app.act(() => app.list().fetchMore())
  await app.answer('all 10', [8, 7], 30)
  expect(app.ids()).toEqual([9, 8, 7])

  await app.act(() => app.list().fetchMore())
  await app.act(() => app.list().refresh())
  await app.answer('all 0', [10, 9], 11)
  await app.answer('all 20', [1], 30)
  expect(app.ids()).toEqual([10, 9])

  await app.act(() => app.list().refresh())
  await app.choose('deal')
  await app.answer('deal 0', [5], 1)
  await app.answer('all 0', [10, 9], 11)
  expect(app.ids()).toEqual([5])
  await app.act(() => app.list().fetchMore())
  expect(app.asked()).not.toContain('deal 10')
})

test('a failed request keeps the list, unless the filter has changed', async () => {
  const app = await openList()
  await app.answer('all 0', [9], 1)
  await app.act(() => app.list().refresh())
  await app.refuse('all 0')
  expect(app.ids()).toEqual([9])

  await app.choose('sys')
  expect(app.ids()).toEqual([9])
  await app.refuse('sys 0')
  expect(app.ids()).toEqual([])
  expect(app.list().error).toMatchObject({errorMessage: 'No'})
})
