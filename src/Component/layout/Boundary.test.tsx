import {render, screen} from '@testing-library/react-native'
import {Text} from 'react-native'
import {Boundary, renderErrors} from './Boundary'

const Name = ({of}: {of: {name?: string}}) => {
  if (!of.name) throw new Error('no name')
  return <Text>{of.name}</Text>
}

test('a row that fails to render is left out and reported, and a new record in its place is rendered', () => {
  // React itself also writes caught errors to the console.
  jest.spyOn(console, 'error').mockImplementation()
  renderErrors.report = jest.fn()
  const rows = (...records: {name?: string}[]) =>
    records.map((record, index) => (
      <Boundary key={index}>
        <Name of={record} />
      </Boundary>
    ))
  const {rerender} = render(<>{rows({name: 'A'}, {}, {name: 'C'})}</>)
  expect(screen.getAllByText(/./).map(({props}) => props.children)).toEqual(['A', 'C'])
  expect(renderErrors.report).toHaveBeenCalledWith(new Error('no name'))
  rerender(<>{rows({name: 'A'}, {name: 'B'}, {})}</>)
  expect(screen.getAllByText(/./).map(({props}) => props.children)).toEqual(['A', 'B'])
})
