import {useEffect, useState} from 'react'
import {Animated, StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {useOnTurnTrue} from '@/Component/hooks'
import {SuccessSVGIcon} from '@/Component/icons'
import {colorTokens, nativeDriver, shadow, typography} from '@/Component/tokens'
import {useAppSelector} from '@/core'
import {clock} from '@/platform/clock'

const SHOWN_FOR = 5000
const FADE = 200
const FADE_IN_DELAY = 300

/** Shown on the list for a few seconds after a migration. The wizard covers it, unless the pro goes back soon. */
export function MigrationSuccessTip() {
  const isMigrated = useAppSelector(
    ({supplier}) => supplier.profile.profileMigrated && !supplier.profile.migratingProfile,
  )
  const [isShown, setIsShown] = useState(false)
  const [isRendered, setIsRendered] = useState(false)
  const [opacity] = useState(() => new Animated.Value(0))
  useOnTurnTrue(isMigrated, () => setIsShown(true))
  if (isShown && !isRendered) setIsRendered(true)

  useEffect(() => (isShown ? clock.after(SHOWN_FOR, () => setIsShown(false)) : undefined), [isShown])
  useEffect(() => {
    Animated.timing(opacity, {
      toValue: isShown ? 1 : 0,
      duration: FADE,
      delay: isShown ? FADE_IN_DELAY : 0,
      useNativeDriver: nativeDriver,
    }).start()
    return isShown ? undefined : clock.after(FADE, () => setIsRendered(false))
  }, [isShown, opacity])

  if (!isRendered) return null
  return (
    <Animated.View role="status" style={[styles.card, {opacity}]}>
      <SuccessSVGIcon width={24} height={24} />
      <Text style={styles.text}>
        <FormattedMessage id="profileList.MigrationSuccessTip.content" defaultMessage="檔案及資料已成功轉移。" />
      </Text>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  card: {
    ...shadow.cardShadow,
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 48,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8,
    padding: 16,
    borderRadius: 4,
    backgroundColor: colorTokens.white,
  },
  text: {...typography.BodyBold, flex: 1},
})
