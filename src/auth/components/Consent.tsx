import type {ReactElement} from 'react'
import {FormattedMessage} from 'react-intl'
import {StyleSheet, Text} from 'react-native'
import {MAKER_WEB_HOST} from '@/buildSettings'
import {colorTokens, typography} from '@/Component/tokens'
import {openAddress, useAppSelector} from '@/core'
import {getLocaleDisplay} from '@/intl'

function PageLink({page, label}: {page: 'terms' | 'privacy'; label: ReactElement}) {
  const locale = useAppSelector(getLocaleDisplay)
  return (
    <Text onPress={() => void openAddress(`${MAKER_WEB_HOST}/${locale}/${page}`)} role="link" style={styles.link}>
      {label}
    </Text>
  )
}

/** Says that pressing "continue" accepts the terms and the privacy policy, and links to both. */
export const Consent = () => (
  <Text style={styles.text}>
    <FormattedMessage
      defaultMessage="按下「繼續」，即表示你同意{term}和{privacy}"
      id="updateProfileScreenV2.termsText"
      values={{
        term: (
          <PageLink
            key="term"
            label={<FormattedMessage defaultMessage="服務條款" id="updateProfileScreenV2.terms" />}
            page="terms"
          />
        ),
        privacy: (
          <PageLink
            key="privacy"
            label={<FormattedMessage defaultMessage="隱私政策" id="updateProfileScreenV2.privacyPolicy" />}
            page="privacy"
          />
        ),
      }}
    />
  </Text>
)

const styles = StyleSheet.create({
  text: typography.SmallLight,
  link: {color: colorTokens.vakoRed},
})
