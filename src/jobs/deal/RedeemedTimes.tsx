import {useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {DownSVGIcon, UpSVGIcon} from '@/Component/icons'
import {Collapsible} from '@/Component/layout/Collapsible'
import {ItemRow} from '@/Component/lists/ItemRow'
import type {DealTransaction} from '../orders/requests'
import {RedeemTable} from './RedeemTable'
import {rowTitles} from './texts'

const DURATION = 300

/** How many service times have been redeemed; a press expands the list. */
export function RedeemedTimes({deal}: {deal: Partial<DealTransaction>}) {
  const [isOpen, setIsOpen] = useState(false)
  const {quantity, serviceTimes = 0, remainServiceTimes = 0, usages} = deal
  return (
    <Touchable aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)}>
      <ItemRow
        title={<FormattedMessage {...rowTitles.redeemTime} />}
        content={`${serviceTimes - remainServiceTimes}/${quantity}`}
        rightIcon={isOpen ? up : down}
      >
        <Collapsible isOpen={isOpen} duration={DURATION}>
          <RedeemTable usageList={usages} serviceTimes={serviceTimes} />
        </Collapsible>
      </ItemRow>
    </Touchable>
  )
}

const up = <UpSVGIcon />
const down = <DownSVGIcon />
