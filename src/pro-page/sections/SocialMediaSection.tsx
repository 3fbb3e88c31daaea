import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Touchable} from '@/Component/buttons/Touchable'
import {FacebookSVGIcon, GlobeSVGIcon, InstagramSVGIcon, LinkedInSVGIcon} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import {openAddress, triggerError, useAppDispatch} from '@/core'
import type {SupplierProfile} from '@/profile'
import {Section} from './Section'

type SocialMediaSectionProps = Pick<SupplierProfile, 'fbUrl' | 'instagramUrl' | 'linkedinUrl' | 'website'>

export const SocialMediaSection = ({fbUrl, instagramUrl, linkedinUrl, website}: SocialMediaSectionProps) => (
  <Section title="socialMedia">
    <LinkRows
      links={[
        ['facebook', fbUrl],
        ['instagram', instagramUrl],
        ['linkedin', linkedinUrl],
        ['website', website],
      ]}
    />
  </Section>
)

const icons = {facebook: FacebookSVGIcon, instagram: InstagramSVGIcon, linkedin: LinkedInSVGIcon, website: GlobeSVGIcon}

/** The pro's links, each with the icon of its site. */
export function LinkRows({links}: {links: [site: keyof typeof icons, address: string | undefined][]}) {
  const dispatch = useAppDispatch()
  const open = async (address: string) => {
    // The address is user input, so only web pages may be opened.
    const isOpen = /^https?:\/\//i.test(address) && (await openAddress(address))
    if (!isOpen) dispatch(triggerError({errorMessage: cannotOpen}))
  }
  return (
    <View style={styles.rows}>
      {links.map(([site, address]) => {
        const Icon = icons[site]
        return (
          !!address && (
            <Touchable key={site} role="link" hitSlop={4} onPress={() => void open(address)} style={styles.row}>
              <View style={styles.icon}>
                <Icon width={16} height={16} color={colorTokens.black} />
              </View>
              <Text style={styles.address}>{address}</Text>
            </Touchable>
          )
        )
      })}
    </View>
  )
}

const cannotOpen = (
  <FormattedMessage id="requestDetail.requestRequirement.phoneCallWarning" defaultMessage="無法打開連結。" />
)

const styles = StyleSheet.create({
  rows: {rowGap: 8},
  row: {flexDirection: 'row', columnGap: 8},
  icon: {marginTop: 2},
  // Lets a long address wrap instead of running off the page.
  address: {...typography.SmallLight, flex: 1, minWidth: 0},
})
