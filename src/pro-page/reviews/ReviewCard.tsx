import {memo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage, useIntl} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {RightSVGIcon} from '@/Component/icons'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import {Dot} from '@/Component/texts/Dot'
import {formatDate} from '@/Component/texts/format'
import {colorTokens, typography, WIDTH} from '@/Component/tokens'
import type {Review} from '@/profile'
import {TruncatedText} from '../sections/TruncatedText'
import {Rating} from './Rating'
import {reviewMessages} from './texts'
import {Thumbnails} from './Thumbnails'

interface ReviewCardProps {
  review: Review
  onReadMorePress: () => void
}

const TEXT_LINES = 4

/** One review in a horizontal strip. */
export const ReviewCard = memo(function ReviewCard({review, onReadMorePress}: ReviewCardProps) {
  const {locale} = useIntl()
  const [isLong, setIsLong] = useState(false)
  return (
    <View style={styles.card}>
      <View style={styles.reviewer}>
        <UserAvatar src={review.reviewerLogo} size={WIDTH < 360 ? 36 : 44} />
        <View style={styles.fill}>
          <Text numberOfLines={1} style={typography.BodyTitle}>
            {review.reviewerName}
          </Text>
          <View style={styles.row}>
            <Rating rating={review.rate} />
            {!!review.rate && <Dot containerStyle={styles.dot} />}
            <Text style={styles.date}>{formatDate(review.created, '', locale)}</Text>
          </View>
        </View>
      </View>
      {!!review.categoryLabel && (
        <Text numberOfLines={2} style={styles.category}>
          {review.categoryLabel}
        </Text>
      )}
      {!!review.review && (
        <View style={styles.text}>
          <TruncatedText lines={TEXT_LINES} onMeasured={setIsLong} style={typography.BodyLight}>
            {review.review}
          </TruncatedText>
        </View>
      )}
      {isLong && (
        <Touchable hitSlop={8} onPress={onReadMorePress} style={[styles.row, styles.more]}>
          <Text style={typography.Tiny}>
            <FormattedMessage {...reviewMessages.readMore} />
          </Text>
          <RightSVGIcon width={16} height={16} />
        </Touchable>
      )}
      {!!review.reviewImages?.length && (
        <Thumbnails
          addresses={review.reviewImages}
          max={3}
          size={72}
          cover={<FormattedMessage {...reviewMessages.viewAll} />}
          onCoverPress={onReadMorePress}
        />
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  // Leaves the edge of the next card visible.
  card: {
    width: Math.max(WIDTH - 108, 240),
    padding: 16,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    borderRadius: 8,
    backgroundColor: colorTokens.white,
  },
  fill: {flex: 1},
  reviewer: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  row: {flexDirection: 'row', alignItems: 'center'},
  dot: {marginHorizontal: 4},
  date: {...typography.SmallLight, color: colorTokens.grey},
  category: {...typography.BodyTitle, marginTop: 16},
  text: {marginTop: 8},
  more: {alignSelf: 'flex-start', marginTop: 4},
})
