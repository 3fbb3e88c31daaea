import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {ProfilePicture} from '@/Component/pictures/pictures'
import {colorTokens} from '@/Component/tokens'
import {Notice} from '@/Component/waiting/Notice'
import {Shimmer} from '@/Component/waiting/Shimmer'
import {useLoadingProps} from '@/Component/waiting/useLoadingProps'

export const EmptyState = () => (
  <Notice picture={<ProfilePicture />}>
    <FormattedMessage id="profileList.emptyRecordMessage" defaultMessage="暫時未有檔案" />
  </Notice>
)

export const Skeleton = () => (
  <View {...useLoadingProps()} aria-busy style={styles.cards}>
    <Card />
    <Card />
    <Card />
  </View>
)

const Card = () => (
  <View style={styles.card}>
    <View style={styles.top}>
      <View>
        <Shimmer style={styles.status} />
        <Shimmer style={styles.name} />
        <Shimmer style={styles.category} />
      </View>
      <Shimmer style={styles.avatar} />
    </View>
    <View style={styles.foot}>
      <Shimmer style={styles.button} />
      <Shimmer style={styles.button} />
      <View style={styles.rest} />
      <Shimmer style={styles.link} />
      <Shimmer style={styles.link} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  cards: {rowGap: 16},
  card: {padding: 16, borderWidth: 1, borderColor: colorTokens.grey10, borderRadius: 16},
  top: {flexDirection: 'row', justifyContent: 'space-between'},
  status: {width: 59, height: 24, borderRadius: 4},
  name: {width: 96, height: 28, borderRadius: 4, marginTop: 16},
  category: {width: 100, height: 20, borderRadius: 4, marginTop: 4},
  avatar: {width: 64, height: 64, borderRadius: 32},
  foot: {flexDirection: 'row', alignItems: 'center', columnGap: 8, marginTop: 40},
  button: {width: 64, height: 36, borderRadius: 8},
  rest: {flex: 1},
  link: {width: 37, height: 20, borderRadius: 4},
})
