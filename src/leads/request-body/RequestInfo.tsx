import {useMemo} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {colorTokens, typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import type {ProjectDetail} from '../requests'
import {selectLocale} from '../selectors'
import {timeLeft} from './timeLeft'

/** What a pro weighs before quoting: the price, the time left, the competition. */
export function RequestInfo({info}: {info: ProjectDetail}) {
  const locale = useAppSelector(selectLocale)
  const left = useMemo(() => timeLeft(info.finishTime, locale), [info.finishTime, locale])
  const isEndKnown = left !== ''
  return (
    <View style={styles.row}>
      <InfoItem
        title={
          <FormattedMessage
            id="supplier.requestView.credits"
            defaultMessage="{requireCredit} 金幣"
            values={{requireCredit: info.requireCredit}}
          />
        }
        suffix={<FormattedMessage id="requestDetail.requestInfo.requiredCredit.suffix" defaultMessage="發起報價" />}
      />
      {isEndKnown && (
        <>
          <View style={styles.divider} />
          {left === undefined ? (
            <InfoItem
              title={
                <FormattedMessage id="requestDetail.requestInfo.requestExpired.isExpired" defaultMessage="已過期" />
              }
            />
          ) : (
            <InfoItem
              title={left}
              suffix={<FormattedMessage id="requestDetail.requestInfo.requestExpired.suffix" defaultMessage="過期" />}
            />
          )}
        </>
      )}
      <View style={styles.divider} />
      <InfoItem
        title={`${info.quoteReceived ?? ''}/${info.maximumQuote ?? ''}`}
        suffix={<FormattedMessage id="requestDetail.requestInfo.totalQuote.suffix" defaultMessage="報價已收" />}
      />
    </View>
  )
}

export function InfoItem({title, suffix}: {title: Displayable; suffix?: Displayable}) {
  return (
    <View style={styles.item}>
      <Text style={styles.title}>{title}</Text>
      {suffix ? <Text style={styles.suffix}>{suffix}</Text> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'stretch', marginTop: 16},
  divider: {width: 1, backgroundColor: colorTokens.grey15},
  item: {flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4, rowGap: 2},
  title: {...typography.BodyTitle, textAlign: 'center'},
  suffix: {...typography.SmallLight, color: colorTokens.grey50, textAlign: 'center'},
})
