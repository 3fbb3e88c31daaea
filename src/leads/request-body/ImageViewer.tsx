import {useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native'
import {CachedImage} from '@/Component/CachedImage'
import {Header} from '@/Component/Header'
import {ModalLayer} from '@/Component/ModalLayer'
import {dimensions, WIDTH} from '@/Component/tokens'
import type {RequestImage} from '../requests'

interface ImageViewerProps {
  visible: boolean
  imageUrls: RequestImage[]
  activeIndex?: number
  onClose: () => void
}

export function ImageViewer({visible, imageUrls, activeIndex = 0, onClose}: ImageViewerProps) {
  const [position, setPosition] = useState(activeIndex)
  const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) =>
    setPosition(Math.round(nativeEvent.contentOffset.x / WIDTH))
  return (
    <ModalLayer visible={visible} onBack={onClose}>
      <View style={styles.ground}>
        <ScrollView horizontal pagingEnabled onScroll={onScroll} contentOffset={{x: activeIndex * WIDTH, y: 0}}>
          {imageUrls.map(({url}, index) => (
            <CachedImage key={index} source={{uri: url}} style={styles.page} resizeMode="contain" />
          ))}
        </ScrollView>
        <Header title={`${position + 1}/${imageUrls.length}`} />
      </View>
    </ModalLayer>
  )
}

const styles = StyleSheet.create({
  ground: {flex: 1, backgroundColor: 'black'},
  page: {width: WIDTH, flex: 1, marginTop: dimensions.navbarHeight},
})
