import type {ReactNode} from 'react'
import {FormattedMessage, useIntl} from 'react-intl'
import {StyleSheet, Text, View} from 'react-native'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {Divider} from '@/Component/lists/Divider'
import {appTheme, typography} from '@/Component/tokens'

interface ConnectButtonProps {
  name: string
  disabled?: boolean
  onPress?: () => void
}

export function ConnectButton({name, disabled, onPress}: ConnectButtonProps) {
  const label = useIntl().formatMessage({id: 'socialMediaConnectScreen.connect', defaultMessage: '連結'})
  return <RippleButton aria-label={`${label} ${name}`} disabled={disabled} label={label} onPress={onPress} outline />
}

interface SocialRowProps {
  name: string
  /** The pro's user id at the provider, once linked. */
  id?: string
  /** The button that links the account. */
  children: ReactNode
}

export const SocialRow = ({name, id, children}: SocialRowProps) => (
  <>
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={typography.BodyRegular}>{name}</Text>
        <Text style={id ? typography.SmallLight : styles.unlinked}>
          {id || <FormattedMessage id="socialMediaConnectScreen.noconnect" defaultMessage="未連結" />}
        </Text>
      </View>
      {id ? (
        <RippleButton
          disabled
          label={<FormattedMessage id="socialMediaConnectScreen.disconnect" defaultMessage="解除連結" />}
          outline
        />
      ) : (
        children
      )}
    </View>
    <Divider />
  </>
)

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 16, padding: 16},
  texts: {flex: 1},
  unlinked: {...typography.SmallLight, color: appTheme.textColor.disabled},
})
