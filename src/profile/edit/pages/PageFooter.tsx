import {StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {colorsV1} from '@/Component/tokens'

interface PageFooterProps {
  totalSelected: number
  submitValid: boolean
  onSave: () => void
  onClearPress: () => void
}

export const PageFooter = ({totalSelected, submitValid, onSave, onClearPress}: PageFooterProps) => (
  <FooterButtonWrapper>
    <View style={styles.row}>
      <RippleButton
        text
        disabled={totalSelected === 0}
        onPress={onClearPress}
        textLabelStyle={styles.clear}
        label={<FormattedMessage id="createProfile.clearAll" defaultMessage="清除全部" />}
      />
      <RippleButton
        disabled={!submitValid}
        onPress={onSave}
        label={
          <>
            <FormattedMessage id="profile.pageFooter.save" defaultMessage="儲存" />
            {totalSelected > 0 && ` (${totalSelected})`}
          </>
        }
      />
    </View>
  </FooterButtonWrapper>
)

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  clear: {color: colorsV1.surfaceBlack},
})
