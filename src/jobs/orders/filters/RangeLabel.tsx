import {FormattedMessage} from 'react-intl'
import type {Range} from './period'

const labels = {
  7: <FormattedMessage id="orderList.lastSeven" defaultMessage="最近7天" />,
  30: <FormattedMessage id="orderList.lastThirty" defaultMessage="最近30天" />,
  60: <FormattedMessage id="orderList.lasSixty" defaultMessage="最近60天" />,
}

export const RangeLabel = ({range}: {range: Range}) => labels[range]
