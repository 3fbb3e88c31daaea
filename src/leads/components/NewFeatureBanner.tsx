import {memo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import type {StyleProp, TextStyle, ViewStyle} from 'react-native'
import {useIntl} from 'react-intl'
import type {Displayable} from '@/Component/displayable'
import {Touchable} from '@/Component/buttons/Touchable'
import {colorsV1, colorTokens, typography} from '@/Component/tokens'
import {isWebAddress, UniversalTracker} from '@/core'
import {showAlert} from '@/platform/alert'
import {openBannerLink} from '../bannerLink'

interface NewFeatureBannerProps {
  contentText: Displayable
  buttonText: Displayable
  link: string
  /** A notice that came with the lead list. Presses on it are tracked under its `id`. */
  isNotice?: boolean
  id?: string
  containerStyle?: StyleProp<ViewStyle>
  contentTextStyle?: StyleProp<TextStyle>
  buttonStyle?: StyleProp<ViewStyle>
  buttonTextStyle?: StyleProp<TextStyle>
}

/** A short announcement with a button that opens a web page. */
export const NewFeatureBanner = memo(function NewFeatureBanner(props: NewFeatureBannerProps) {
  const {contentText, buttonText, link, isNotice = false, id} = props
  const {formatMessage} = useIntl()
  const [isOpening, setIsOpening] = useState(false)

  const open = async () => {
    if (!isWebAddress(link)) {
      showAlert('', formatMessage({id: 'notification.invalidUrl', defaultMessage: '無效路徑。'}))
      return
    }
    // The misspelling is intentional; do not correct it.
    if (isNotice) UniversalTracker.logEvent('Pro Priorty Message', 'CLICK', {label: id})
    setIsOpening(true)
    await openBannerLink(link)
    setIsOpening(false)
  }

  return (
    <View style={[styles.band, props.containerStyle]}>
      <Text numberOfLines={2} style={[styles.content, props.contentTextStyle]}>
        {contentText}
      </Text>
      <Touchable
        disabled={isOpening}
        isWithoutFeedback={false}
        hitSlop={6}
        onPress={open}
        style={[styles.button, props.buttonStyle]}
      >
        <Text style={[styles.buttonText, props.buttonTextStyle]}>{buttonText}</Text>
      </Touchable>
    </View>
  )
})

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: colorTokens.white,
    borderBottomWidth: 1,
    borderBottomColor: colorTokens.grey10,
  },
  content: {...typography.Small, color: colorsV1.secondarySupplierColor, flex: 1},
  button: {
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderRadius: 16,
    backgroundColor: colorsV1.primarySupplierColor,
  },
  buttonText: {...typography.Small, fontWeight: 'bold', color: colorTokens.white},
})
