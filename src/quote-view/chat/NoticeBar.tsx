import {useEffect, useState} from 'react'
import {Animated, Easing, ScrollView, StyleSheet, Text, View} from 'react-native'
import {Header} from '@/Component/bars/Header'
import {Touchable} from '@/Component/buttons/Touchable'
import {InfoCircleSVGIcon, RightSVGIcon} from '@/Component/icons'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {colorTokens, nativeDriver, typography} from '@/Component/tokens'
import {checkIsVakoUrl, isWebAddress, navigationService, openAddress} from '@/core'

interface Notice {
  subject?: string
  created?: string
  content?: string
  targetUrl?: string
}

/** A line above the messages. A press opens the full notice, or the page that it links to. */
export function NoticeBar({notice}: {notice: Notice}) {
  const {subject = '', created, content, targetUrl} = notice
  const [isOpen, setIsOpen] = useState(false)
  const open = () => {
    if (!targetUrl) setIsOpen(true)
    else if (checkIsVakoUrl(targetUrl)) navigationService.navigate({routeName: 'WebView', params: {uri: targetUrl}})
    else if (isWebAddress(targetUrl)) void openAddress(targetUrl)
  }
  const close = () => setIsOpen(false)
  return (
    <>
      <Touchable aria-label={subject} onPress={open} style={styles.bar}>
        <InfoCircleSVGIcon width={20} height={20} color={colorTokens.vakoOrange} />
        <Marquee text={subject} />
        <RightSVGIcon width={16} height={16} color={colorTokens.grey50} />
      </Touchable>
      <ModalLayer visible={isOpen} onBack={close}>
        <View style={styles.page}>
          <Header leftIconButtonType={{type: 'close', onPress: close}} />
          <ScrollView contentContainerStyle={styles.content}>
            <Text role="heading" style={typography.Large}>
              {subject}
            </Text>
            <Text style={styles.created}>{created}</Text>
            <Text selectable style={typography.BodyLight}>
              {content}
            </Text>
          </ScrollView>
        </View>
      </ModalLayer>
    </>
  )
}

const SCROLL_MS = 7000

/** Scrolls a text that is too long for its line to its end and back, endlessly. */
function Marquee({text}: {text: string}) {
  const [lineWidth, setLineWidth] = useState(0)
  const [textWidth, setTextWidth] = useState(0)
  const [offset] = useState(() => new Animated.Value(0))
  const hiddenWidth = Math.max(0, textWidth - lineWidth)
  useEffect(() => {
    if (!hiddenWidth || !lineWidth) return
    // `isInteraction: false`, or this endless animation would hold back all that runs "after interactions".
    const scrollTo = (toValue: number) =>
      Animated.timing(offset, {
        toValue,
        duration: SCROLL_MS,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: nativeDriver,
        isInteraction: false,
      })
    const animation = Animated.loop(Animated.sequence([scrollTo(-hiddenWidth), scrollTo(0)]))
    animation.start()
    return () => {
      animation.stop()
      offset.setValue(0)
    }
  }, [hiddenWidth, lineWidth, offset])
  return (
    <View style={styles.window} onLayout={({nativeEvent}) => setLineWidth(nativeEvent.layout.width)}>
      <ScrollView horizontal scrollEnabled={false} showsHorizontalScrollIndicator={false}>
        <Animated.View
          style={{transform: [{translateX: offset}]}}
          onLayout={({nativeEvent}) => setTextWidth(nativeEvent.layout.width)}
        >
          <Text numberOfLines={1} style={typography.Small}>
            {text}
          </Text>
        </Animated.View>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    paddingHorizontal: 16,
    backgroundColor: colorTokens.vakoYellow,
  },
  window: {flex: 1, overflow: 'hidden'},
  page: {flex: 1, backgroundColor: colorTokens.white},
  content: {padding: 16, rowGap: 8},
  created: {...typography.SmallLight, color: colorTokens.grey50, marginBottom: 8},
})
