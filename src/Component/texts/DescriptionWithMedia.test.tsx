import {fireEvent, screen} from '@testing-library/react-native'
import {fakeWebViews} from '@/platform/web-view/fake'
import {DescriptionWithMedia} from './DescriptionWithMedia'
import {getTextStyles} from './RichText'
import {renderWithProviders} from '../testing'
import {typography} from '../tokens'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const leaf = (text: string, marks = {}) => ({text, ...marks})
const json = (...nodes: unknown[]) => ({type: 'JSON', value: JSON.stringify(nodes)})

test.each<[string, unknown]>([
  ['invalid JSON', '{broken'],
  ['an object instead of a list', '{"type":"paragraph"}'],
  ['a null node', '[null]'],
  ['a number instead of text', 5],
  ['children that are no list', '[{"type":"list","children":"abc"},{"type":"paragraph","children":{"a":1}}]'],
  ['leaves that are no objects', '[{"children":[null,5,["a"]]},{"type":"list","children":[null,5]}]'],
  ['an unknown node', '[{"type":"table"}]'],
  ['an object as text', '[{"children":[{"text":{"a":1}},{"text":"","font":"constructor"}]}]'],
])('a document with %s does not break the rest of the page', (_, value) => {
  renderWithProviders(
    <DescriptionWithMedia
      description={[
        {type: 'JSON', value},
        {type: 'TEXT', value: '其他'},
      ]}
    />,
  )
  expect(screen.getByText('其他')).toBeTruthy()
})

test('a numbered list leaves out an empty item but still counts it', () => {
  const item = (text: string) => ({type: 'list-item', children: [leaf(text)]})
  renderWithProviders(
    <DescriptionWithMedia
      description={[json({type: 'numbered-list', children: [item('一'), item(''), item('三')]})]}
    />,
  )
  expect(screen.getByText('1.')).toBeTruthy()
  expect(screen.queryByText('2.')).toBeNull()
  expect(screen.getByText('3.')).toBeTruthy()
})

test("formatted words stay in their sentence; an empty leaf or an item's next paragraph breaks the line", () => {
  const sentence = [leaf('教'), leaf('鋼琴', {bold: true}), leaf('十年')]
  const item = (...children: object[]) => ({type: 'list-item', children})
  renderWithProviders(
    <DescriptionWithMedia
      description={[
        json(
          {type: 'paragraph', children: [...sentence, leaf(''), leaf('歡迎查詢')]},
          {type: 'list', children: [item(...sentence), item(leaf('一'), leaf('二'))]},
        ),
      ]}
    />,
  )
  for (const text of ['教鋼琴十年\n歡迎查詢', '教鋼琴十年', '一\n二']) expect(screen.getByText(text)).toBeTruthy()
})

test('the marks of a text are combined', () => {
  expect(getTextStyles(leaf('a', {font: 'caption', bold: true, underline: true, strikethrough: true}))).toEqual([
    typography.Tiny,
    {fontWeight: '600'},
    {textDecorationLine: 'underline line-through'},
  ])
})

test.each([
  ['https://www.youtube.com/watch?v=abc&t=5', 'https://www.youtube.com/embed/abc&t=5'],
  ['javascript:alert(1)//https://www.youtube.com/watch?v=abc', undefined],
  ['file:///data/app/session', undefined],
])('the video page %s opens %s', (value, opened) => {
  fakeWebViews.shown = []
  renderWithProviders(<DescriptionWithMedia description={[{type: 'YOUTUBE', value}]} />)
  expect(fakeWebViews.shown.map(({source}) => source)).toEqual(opened ? [{uri: opened}] : [])
})

test('a description taller than 145 points is collapsed until the pro expands it', () => {
  renderWithProviders(<DescriptionWithMedia collapsible description={[{type: 'TEXT', value: '長'}]} />)
  const grow = (height: number) => fireEvent(screen.getByText('長'), 'layout', {nativeEvent: {layout: {height}}})
  grow(145)
  expect(screen.queryByText('更多')).toBeNull()
  grow(145.5)
  fireEvent.press(screen.getByText('更多'))
  expect(screen.getByText('收起')).toBeTruthy()
})
