import {act, renderHook} from '@testing-library/react-native'
import {useConversationScroll} from './useConversationScroll'

test('a conversation that gets smaller keeps its end visible, unless the pro has scrolled up', () => {
  const scrollToEnd = jest.fn()
  const {result} = renderHook(() => useConversationScroll({current: {scrollToEnd} as never}, undefined))
  const scrollTo = (y: number, height: number) =>
    act(() =>
      result.current.trackPosition({
        nativeEvent: {contentOffset: {y}, contentSize: {height: 1000}, layoutMeasurement: {height}},
      } as never),
    )
  scrollTo(400, 600)
  scrollTo(400, 600)
  // The keyboard opens, and the list reports its position before it can scroll to its end.
  scrollTo(400, 300)
  result.current.stayAtEnd()
  expect(scrollToEnd).toHaveBeenCalledTimes(1)

  scrollTo(700, 300)
  scrollTo(350, 300)
  result.current.stayAtEnd()
  expect(scrollToEnd).toHaveBeenCalledTimes(1)
})
