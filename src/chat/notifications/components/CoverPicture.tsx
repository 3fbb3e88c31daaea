import {StyleSheet} from 'react-native'
import {ResponsiveFastImage} from '@/Component/pictures/ResponsiveFastImage'
import {convertOss} from '@/core'

/** The maker's picture service also has banners as WebP, which is smaller. */
function coverAddress(address: string) {
  const banner = convertOss(address)
  return banner === address ? address : `${banner}-webp`
}

export const CoverPicture = ({address}: {address: string}) => (
  <ResponsiveFastImage source={{uri: coverAddress(address)}} style={styles.cover} />
)

const styles = StyleSheet.create({
  cover: {borderRadius: 8, marginBottom: 12},
})
