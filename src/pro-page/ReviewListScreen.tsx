import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Header} from '@/Component/bars/Header'
import {colorTokens} from '@/Component/tokens'
import type {ScreenProps} from '@/core'
import type {ReviewListParams} from './reviews/openReviewList'
import {ReviewList} from './reviews/ReviewList'
import {reviewMessages} from './reviews/texts'

/** All reviews of a profile or category. */
export function ReviewListScreen({navigation, route}: ScreenProps<ReviewListParams>) {
  const {type, profileId, categoryId} = route.params
  return (
    <View style={styles.screen}>
      <Header
        title={<FormattedMessage {...reviewMessages.allReviewHeader} />}
        leftIconButtonType={{type: 'back', onPress: navigation.goBack}}
      />
      <ReviewList key={categoryId ?? profileId} type={type} profileId={profileId} categoryId={categoryId} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white},
})
