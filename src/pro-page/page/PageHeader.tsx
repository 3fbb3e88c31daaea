import {Animated, StyleSheet, View} from 'react-native'
import {useIntl} from 'react-intl'
import {MAKER_WEB_HOST} from '@/buildSettings'
import {Header} from '@/Component/bars/Header'
import {colorTokens, dimensions, typography} from '@/Component/tokens'
import {navigationService} from '@/core'
import type {ProfileId, SupplierProfile} from '@/profile'
import {FavoriteButton} from './FavoriteButton'
import {ShareButton} from './ShareButton'
import {isHomeCareProfile} from './tabs'

interface PageHeaderProps {
  id: ProfileId
  profile?: SupplierProfile
  scrollY: Animated.Value
}

/** Transparent over the pictures; fades into a white bar with the pro's name as the page scrolls. */
export function PageHeader({id, profile, scrollY}: PageHeaderProps) {
  const {formatMessage} = useIntl()
  const opacity = scrollY.interpolate({inputRange: [150, 280], outputRange: [0, 1], extrapolate: 'clamp'})
  const name = profile?.name ?? ''
  return (
    <View style={styles.header}>
      <Animated.View style={[styles.background, {opacity}]} />
      <Header
        hideBottomBorder
        containerStyle={styles.transparent}
        leftIconButtonType={{type: 'back', onPress: navigationService.goBack}}
        leftIconStyle={styles.disc}
        centerComponent={
          <Animated.Text numberOfLines={1} style={[styles.title, {opacity}]}>
            {name}
          </Animated.Text>
        }
        rightComponent={
          profile && (
            <View style={styles.actions}>
              {isHomeCareProfile(profile) && (
                <ShareButton
                  message={formatMessage(
                    {id: 'dedivevEvuDetail.shareButton.shareText', defaultMessage: '點擊查看陪月員{name}的檔案'},
                    {name},
                  )}
                  url={`${MAKER_WEB_HOST}/dashboard/home-care/${profile.id}`}
                />
              )}
              <FavoriteButton isFav={profile.fav ?? false} itemId={id} type="profile" />
            </View>
          )
        }
      />
    </View>
  )
}

const styles = StyleSheet.create({
  header: {position: 'absolute', top: 0, left: 0, right: 0, height: dimensions.navbarHeight, zIndex: 11},
  background: {...StyleSheet.absoluteFill, backgroundColor: colorTokens.white},
  transparent: {backgroundColor: 'transparent'},
  disc: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTokens.white,
  },
  title: {...typography.BodyBold, textAlign: 'center'},
  actions: {flexDirection: 'row', columnGap: 8},
})
