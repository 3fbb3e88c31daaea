import {act, fireEvent, screen} from '@testing-library/react-native'
import {renderWithProviders} from '@/Component/testing'
import {fakePermissions} from '@/platform/permissions/fake'
import {fakeStorage} from '@/platform/storage/fake'
import {ReviewFilterFormModal} from './ReviewFilterFormModal'
import {defaultReviewFilter, requestFilterOf, toggleTag} from './reviewFilter'

const option = (value: string) => ({value, label: value})
const options = {categories: ['all', 'A', 'B'].map(option), sort: ['recom', 'distance'].map(option)}
const press = (name: string) => {
  fireEvent.press(screen.getByRole('button', {name}))
  // A second press that follows too quickly would be ignored.
  act(() => void jest.advanceTimersByTime(600))
}
const chosen = () =>
  screen
    .getAllByRole('button', {selected: true})
    .map(pill => pill.props.accessibilityLabel ?? pill.props.testID.split('_').at(-1))

function open(section: 'categories' | 'sort') {
  const submitFilter = jest.fn()
  renderWithProviders(
    <ReviewFilterFormModal
      visible
      section={section}
      filter={options}
      selectedFilter={defaultReviewFilter}
      onClose={() => undefined}
      submitFilter={submitFilter}
    />,
  )
  return submitFilter
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('"all" and single categories exclude each other, and the choice is submitted only on apply', () => {
  const submitFilter = open('categories')
  expect(chosen()).toEqual(['all'])
  press('A')
  press('B')
  expect(chosen()).toEqual(['A', 'B'])
  press('A')
  press('B')
  expect(chosen()).toEqual(['all'])
  press('B')
  expect(submitFilter).not.toHaveBeenCalled()
  press('套用')
  expect(submitFilter).toHaveBeenCalledWith({sort: 'recom', categories: ['B']})
})

test('with location blocked, sorting by distance works and offers the settings once an hour', async () => {
  fakePermissions.answers.location = 'blocked'
  fakeStorage.values.clear()
  const submitFilter = open('sort')
  const sortByDistance = async () => {
    await act(async () => press('distance'))
    await act(async () => void jest.advanceTimersByTime(600))
  }
  await sortByDistance()
  press('取消')
  await sortByDistance()
  expect(screen.queryByText('允許定位功能')).toBeNull()
  press('套用')
  expect(submitFilter).toHaveBeenCalledWith({sort: 'distance', categories: ['all']})

  jest.advanceTimersByTime(60 * 60_000)
  await sortByDistance()
  expect(screen.getByText('允許定位功能')).toBeOnTheScreen()
})

test('the request contains only the filters that limit the reviews', () => {
  expect(requestFilterOf(defaultReviewFilter)).toEqual({sort: 'recom'})
  expect(requestFilterOf({sort: 'recom', categories: ['A', 'B']})).toEqual({sort: 'recom', categories: ['A', 'B']})
  const withPhotos = toggleTag(defaultReviewFilter, 'reviewImages', 'with')
  expect(withPhotos.reviewImages).toEqual(['with'])
  expect(toggleTag(withPhotos, 'reviewImages', 'with')).toEqual(defaultReviewFilter)
})
