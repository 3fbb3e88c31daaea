import {act, fireEvent, screen} from '@testing-library/react-native'
import {renderWithProviders} from '@/Component/testing'
import {fakeAudio} from '@/platform/audio/fake'
import type {DisplayMessage} from '../messageModel'
import {AudioBubble} from './AudioBubble'

const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', {name})))

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

test('a voice message that failed to load plays at the next press', async () => {
  const message = {attachmentUrl: 'https://files.test/voice.m4a', isOwner: false} as DisplayMessage
  renderWithProviders(<AudioBubble message={message} onLongPress={jest.fn()} />)
  await press('播放語音')
  await act(async () => fakeAudio.players[0]?.listeners.onError())
  // Waits, because a second press that follows too soon is ignored.
  jest.advanceTimersByTime(1000)
  await press('播放語音')
  expect(fakeAudio.players).toMatchObject([{isReleased: true}, {isReleased: false, isPlaying: true}])
})
