import {screen} from '@testing-library/react-native'
import {renderWithProviders} from '@/Component/testing'
import {PriceDetails} from './PriceDetails'

test('a bill lists all lines, also several under one heading', () => {
  const line = (itemName: string, amount: number) => ({parentItemName: '清潔', itemName, amount})
  renderWithProviders(<PriceDetails billId="B1" details={[line('基本收費', 40_000), line('折扣', -5000)]} />)
  screen.getByText('$400')
  screen.getByText('-$50')
})
