import {type ReactNode, memo, useMemo, useState} from 'react'
import {type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {IMAGE_HOST_MARKER} from '@/buildSettings'
import type {Displayable} from '../displayable'
import {device} from '@/platform/device'
import {Gradient} from '@/platform/gradient'
import {WebView} from '@/platform/web-view'
import {Image, RichDocument} from './RichText'
import {TruncatedButton} from './TruncatedButton'
import {Collapsible} from '../layout/Collapsible'
import {LogoMark} from '../pictures/pictures'
import {WIDTH, colorTokens, colorsV1, gradientColor, typography, typographyV1} from '../tokens'

interface DescriptionItem {
  /** "TITLE", "TEXT", "IMAGE", "YOUTUBE" or "JSON"; others are ignored. */
  type?: string
  value?: unknown
}

interface ItemOptions {
  /** The maximum number of lines in a text, or of nodes in a "JSON" document. */
  numberOfLines?: number
  /** Shows titles without the logo. */
  isPopup?: boolean
  titleStyle?: StyleProp<TextStyle>
  textStyle?: StyleProp<TextStyle>
  imageStyle?: StyleProp<ViewStyle>
}
interface DescriptionWithMediaProps extends ItemOptions {
  description?: readonly DescriptionItem[] | null
  header?: string
  collapsible?: boolean
  initialCollapsed?: boolean
  /** Always shows everything, even if `collapsible` is set. */
  flat?: boolean
  moreText?: Displayable
  lessText?: Displayable
  truncatedButtonContainer?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
}

const collapsedHeight = 145

export const DescriptionWithMedia = memo(function DescriptionWithMedia({
  description,
  header,
  collapsible = false,
  initialCollapsed = true,
  flat = false,
  moreText,
  lessText,
  truncatedButtonContainer,
  containerStyle,
  numberOfLines,
  isPopup = false,
  titleStyle,
  textStyle,
  imageStyle,
}: DescriptionWithMediaProps) {
  const [isTruncated, setIsTruncated] = useState(collapsible && initialCollapsed)
  const [isTall, setIsTall] = useState(false)
  const items = useMemo(
    () =>
      Array.isArray(description)
        ? (description as DescriptionItem[]).map((item, i) => (
            <Item key={i} item={item} options={{numberOfLines, isPopup, titleStyle, textStyle, imageStyle}} />
          ))
        : null,
    [description, numberOfLines, isPopup, titleStyle, textStyle, imageStyle],
  )

  return (
    <View>
      {!!header && <Text style={styles.header}>{header}</Text>}
      {collapsible && !flat ? (
        <Collapsible
          isOpen={!isTruncated}
          collapsedHeight={collapsedHeight}
          duration={100}
          onContentHeight={height => {
            if (height > collapsedHeight) setIsTall(true)
          }}
        >
          <View style={containerStyle}>{items}</View>
          {isTall && isTruncated && <Gradient {...gradientColor.whiteFade} style={styles.fade} />}
        </Collapsible>
      ) : (
        <View style={containerStyle}>{items}</View>
      )}
      {isTall && !flat && (
        <TruncatedButton
          truncated={isTruncated}
          onPress={() => setIsTruncated(!isTruncated)}
          containerStyle={truncatedButtonContainer}
          showMoreText={moreText || <FormattedMessage id="detailDescription.moreText" defaultMessage="更多" />}
          showLessText={lessText || <FormattedMessage id="detailDescription.lessText" defaultMessage="收起" />}
        />
      )}
    </View>
  )
})

function Item({item, options}: {item?: DescriptionItem | null; options: ItemOptions}): ReactNode {
  const text = typeof item?.value === 'string' ? item.value : ''
  switch (item?.type) {
    case 'TITLE':
      return options.isPopup ? (
        <Text style={options.titleStyle ?? styles.popupTitle} numberOfLines={options.numberOfLines}>
          {text}
        </Text>
      ) : (
        <View style={styles.titleRow}>
          <LogoMark width={24} height={24} />
          <Text style={styles.title}>{text}</Text>
        </View>
      )
    case 'TEXT':
      return (
        <Text style={options.textStyle ?? styles.text} numberOfLines={options.numberOfLines}>
          {text}
        </Text>
      )
    case 'IMAGE':
      return (
        <View style={options.imageStyle ?? styles.gap}>
          <Image uri={bannerUrl(text)} />
        </View>
      )
    case 'YOUTUBE':
      return <Player url={text} />
    case 'JSON':
      return <RichDocument value={item.value} limit={options.numberOfLines} textStyle={options.textStyle} />
    default:
      return null
  }
}

/** Only pictures whose URL contains the company's own image server are shown, in the size of a banner. */
const bannerUrl = (url: string): string =>
  IMAGE_HOST_MARKER && url.includes(IMAGE_HOST_MARKER) ? `${url}!banner-${device.pixelRatio > 2 ? 3 : 2}x-webp` : ''

/** Descriptions come from other people, so only web addresses are opened. */
function Player({url}: {url: string}) {
  return /^https?:\/\//i.test(url) ? (
    <WebView title="YouTube" source={{uri: url.replace('watch?v=', 'embed/')}} style={styles.player} />
  ) : null
}

const styles = StyleSheet.create({
  header: {...typographyV1.Headline3, color: colorsV1.surfaceBlack, marginBottom: 12},
  titleRow: {flexDirection: 'row', alignItems: 'center', columnGap: 8, marginBottom: 8},
  title: {...typographyV1.MainTitle, fontWeight: 'bold', color: colorsV1.surfaceBlack, flex: 1},
  popupTitle: {...typographyV1.Subtitle1, color: colorsV1.surfaceBlack, marginTop: 24, marginBottom: 4},
  text: {...typography.SmallLight, marginBottom: 12},
  gap: {marginBottom: 12},
  // Fades out the last visible line, which may be cut in half.
  fade: {position: 'absolute', left: 0, right: 0, top: collapsedHeight - 32, height: 32, pointerEvents: 'none'},
  player: {
    // Overrides the default of web views, which is to fill their parent.
    flex: -1,
    width: '100%',
    height: WIDTH / 2,
    borderWidth: 1,
    borderColor: colorTokens.grey10,
    marginBottom: 12,
  },
})
