import {StyleSheet} from 'react-native'
import {useIntl} from 'react-intl'
import {IconButton} from '@/Component/buttons/IconButton'
import {QrCodeSVGIcon} from '@/Component/icons'

const icon = <QrCodeSVGIcon />

/** Opens the scanner; for the header of a sheet where codes are typed. */
export function ScanButton({onPress}: {onPress: () => void}) {
  const {formatMessage} = useIntl()
  return (
    <IconButton
      size={32}
      color="white"
      iconColor="black"
      icon={icon}
      customContainerStyle={styles.edge}
      aria-label={formatMessage({id: 'transactionDetailScreen.scanQRCode', defaultMessage: '掃描QR Code'})}
      onPress={onPress}
    />
  )
}

const styles = StyleSheet.create({edge: {alignSelf: 'flex-end'}})
