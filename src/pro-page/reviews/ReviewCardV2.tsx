import {memo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {Divider} from '@/Component/lists/Divider'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {Dot} from '@/Component/texts/Dot'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import type {Review} from '@/profile'
import {TruncatedText} from '../sections/TruncatedText'
import {Rating} from './Rating'
import {reviewDate} from './reviewDate'
import {subRatesOf} from './subRates'
import {reviewMessages} from './texts'
import {Thumbnails} from './Thumbnails'

interface ReviewCardProps {
  review: Review
  /** Runs instead of expanding a long text. */
  onReadMorePress?: () => void
}

const TEXT_LINES = 3

/** One review in a vertical list. */
export const ReviewCardV2 = memo(function ReviewCardV2({review, onReadMorePress}: ReviewCardProps) {
  const intl = useIntl()
  const subRates = subRatesOf(review)
  const images = review.reviewImages ?? []
  return (
    <View>
      <View style={styles.reviewer}>
        <UserAvatar src={review.reviewerLogo} size={40} />
        <View style={styles.fill}>
          <Text numberOfLines={1} style={typography.BodyTitle}>
            {review.reviewerName}
          </Text>
          <Text style={styles.quiet}>{reviewDate(review.created, intl)}</Text>
        </View>
      </View>
      <View style={styles.rates}>
        <Rating rating={review.rate} />
        {subRates.length > 0 && <Dot />}
        {subRates.map(({name, rate}) => (
          <Text key={name} style={styles.quiet}>
            {name}: <Text style={typography.SmallLight}>{rate}</Text>
          </Text>
        ))}
      </View>
      {!!review.dealTitle && (
        <View style={styles.deal}>
          <Text style={styles.quiet}>
            <FormattedMessage {...reviewMessages.reviewServiceTitle} />
          </Text>
          <Text style={[styles.quiet, styles.fill]}>{review.dealTitle}</Text>
        </View>
      )}
      {!!review.review && <ReviewText text={review.review} onReadMorePress={onReadMorePress} />}
      {images.length > 0 && (
        <Thumbnails
          addresses={images}
          max={MAX_THUMBNAILS}
          size={THUMBNAIL_SIZE}
          cover={images.length > MAX_THUMBNAILS && `${images.length - MAX_THUMBNAILS}+`}
        />
      )}
      <Divider style={styles.divider} />
    </View>
  )
})

function ReviewText({text, onReadMorePress}: {text: string; onReadMorePress?: () => void}) {
  const [isLong, setIsLong] = useState(false)
  const [isOpen, setIsOpen] = useState(false)
  return (
    <View style={styles.text}>
      <TruncatedText lines={TEXT_LINES} isOpen={isOpen} onMeasured={setIsLong} style={typography.BodyLight}>
        {text}
      </TruncatedText>
      {isLong && (
        <Touchable
          aria-expanded={isOpen}
          hitSlop={8}
          onPress={onReadMorePress ?? (() => setIsOpen(!isOpen))}
          style={styles.toggle}
        >
          <Text style={styles.quiet}>
            {isOpen ? (
              <FormattedMessage id="truncatedContent.v2.lessText" defaultMessage="收起" />
            ) : (
              <FormattedMessage id="truncatedContent.v2.moreText" defaultMessage="查看更多" />
            )}
          </Text>
        </Touchable>
      )}
    </View>
  )
}

const MAX_THUMBNAILS = 5
// The thumbnails fill the row, whose margins and gaps add up to 64.
const THUMBNAIL_SIZE = (WIDTH - 64) / MAX_THUMBNAILS

const styles = StyleSheet.create({
  fill: {flex: 1, minWidth: 0},
  quiet: {...typography.SmallLight, color: colorTokens.grey},
  reviewer: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  rates: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4, marginTop: 8},
  deal: {flexDirection: 'row', marginTop: 4},
  text: {marginTop: 8},
  toggle: {alignSelf: 'flex-start', marginTop: 4},
  divider: {marginTop: 16},
})
