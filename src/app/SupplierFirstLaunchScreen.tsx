import {useEffect, useRef, useState} from 'react'
import {FormattedMessage} from 'react-intl'
import {Animated, Easing, StyleSheet, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {BusinessPicture, MedalPicture} from '@/Component/pictures/pictures'
import {colorTokens, WIDTH} from '@/Component/tokens'
import {navigationService} from '@/core/navigation/service'
import {IntroductionPage} from '@/core/shell/IntroductionPage'

const TURN_MS = 300

const PAGES = [
  {
    icon: <MedalPicture height={120} width={120} />,
    title: <FormattedMessage defaultMessage="歡迎使用Vako專家版" id="supplier.firstLaunch.headingOne" />,
    content: (
      <FormattedMessage
        defaultMessage="現在每日都有數千新客戶上來Vako聘用專業服務。 歡迎你加入超過 100,000人的專家行列，一同幫助客戶完成工作。"
        id="supplier.firstLaunch.subheadingOne"
      />
    ),
  },
  {
    icon: <BusinessPicture height={120} width={120} />,
    title: <FormattedMessage defaultMessage="輕鬆擴展事業" id="supplier.firstLaunch.headingTwo" />,
    content: (
      <FormattedMessage
        defaultMessage="自選你能提供的服務，自己決定價格，自行選擇合適的顧客。擴展自己的個人事業。"
        id="supplier.firstLaunch.subheadingTwo"
      />
    ),
  },
]

/** An introduction for people without a session. Only the button turns the pages; the last one leads to signing in. */
export function SupplierFirstLaunchScreen() {
  const [page, setPage] = useState(0)
  const [position] = useState(() => new Animated.Value(0))
  const shownPage = useRef(0)

  useEffect(() => {
    if (shownPage.current === page) return
    shownPage.current = page
    Animated.timing(position, {
      toValue: -page * WIDTH,
      duration: TURN_MS,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    }).start()
  }, [page, position])

  const showNext = () => {
    if (page < PAGES.length - 1) setPage(page + 1)
    else navigationService.navigate({routeName: 'Login', rootRouteName: 'LoginRoute'})
  }

  return (
    <View style={styles.screen}>
      <Animated.View style={[styles.pages, {transform: [{translateX: position}]}]}>
        {PAGES.map(({icon, title, content}, index) => (
          <View aria-hidden={index !== page} key={index} style={styles.page}>
            <IntroductionPage content={content} iconSource={icon} title={title} />
          </View>
        ))}
      </Animated.View>
      <FooterButtonWrapper>
        <Button
          color="appColor"
          label={<FormattedMessage defaultMessage="繼續" id="supplier.firstLaunch.nextBtn" />}
          onPress={showNext}
        />
      </FooterButtonWrapper>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colorTokens.white, overflow: 'hidden'},
  pages: {flex: 1, flexDirection: 'row', width: WIDTH * PAGES.length},
  page: {width: WIDTH},
})
