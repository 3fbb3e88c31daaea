import {render, waitFor} from '@testing-library/react-native'
import type {ComponentProps} from 'react'
import {IntlProvider} from 'react-intl'
import {Provider} from 'react-redux'
import {legacy_createStore as createStore} from 'redux'
import type {Action} from '@/core'
import type {MediaUploader} from '../form'
import type {SupplierProfile} from '../requests'
import {initialState} from '../state'
import {MediaSection} from './MediaSection'

let mockUploader: ComponentProps<typeof MediaUploader> | undefined
jest.mock('../form', () => ({
  MediaUploader: (props: typeof mockUploader) => {
    mockUploader = props
    return null
  },
}))

test('photos go to the profile whose card was pressed, even if another one has taken over the card', async () => {
  const sent: Action[] = []
  const store = createStore((state = {supplier: {profile: initialState}, intl: {}}, action: Action) => {
    sent.push(action)
    return state
  })
  const cardOf = (profile: SupplierProfile) => (
    <Provider store={store}>
      <IntlProvider locale="zh-HK" onError={() => undefined}>
        <MediaSection profile={profile} />
      </IntlProvider>
    </Provider>
  )
  const {rerender} = render(cardOf({id: 'A'}))
  mockUploader?.onPress?.()
  rerender(cardOf({id: 'B'}))
  mockUploader?.onUploadSuccess([{id: 'new', mediaType: 'IMAGE', mediaUrl: '/new.jpg'}])
  await waitFor(() => expect(sent.at(-1)).toMatchObject({data: {profileId: 'A', medias: [{id: 'new'}]}}))
})
