import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {Button} from '@/Component/buttons/Button'
import {AIPencilSVGIcon} from '@/Component/icons'
import {ModalLayer} from '@/Component/layers/ModalLayer'
import {colorTokens, DIM_COLOR, gradientColor, typographyV1, WIDTH} from '@/Component/tokens'

export function AIEditButton({disabled, onPress}: {disabled: boolean; onPress: () => void}) {
  return (
    <Button
      size="small"
      disabled={disabled}
      onPress={onPress}
      customGradientColor={gradientColor.gradient8}
      leftIcon={<AIPencilSVGIcon color={colorTokens.white} />}
      leftIconStyle={styles.buttonIcon}
      label={<FormattedMessage id="profile.description.aIEditButton.label" defaultMessage="AI修改" />}
    />
  )
}

/** Covers the screen while the text is rewritten. */
export function AIEditing({visible}: {visible: boolean}) {
  return (
    <ModalLayer visible={visible}>
      <View style={styles.screen}>
        <View role="status" style={styles.card}>
          <AIPencilSVGIcon width={60} height={60} color={colorTokens.vakoGreen15} />
          <Text style={styles.text}>
            <FormattedMessage id="profile.description.aIEditing" defaultMessage="AI修改中..." />
          </Text>
        </View>
      </View>
    </ModalLayer>
  )
}

const side = (WIDTH * 172) / 375

const styles = StyleSheet.create({
  buttonIcon: {marginRight: 4},
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: DIM_COLOR},
  card: {
    width: side,
    height: side,
    borderRadius: 16,
    rowGap: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTokens.white,
  },
  text: {...typographyV1.Subtitle1, color: colorTokens.vakoGreen15},
})
