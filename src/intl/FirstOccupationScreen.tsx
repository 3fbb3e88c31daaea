import {useState} from 'react'
import {StyleSheet, Text} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {SafeAreaView} from 'react-native-safe-area-context'
import {BugReporter, navReset, useAppSelector} from '@/core'
import {LegacyTouchable} from '@/Component/buttons/LegacyTouchable'
import {legacyColors} from '@/Component/tokens'
import {storage} from '@/platform/storage'
import {SubverticalMenu} from './occupation-picker/SubverticalMenu'
import type {Subvertical} from './taxonomy/types'

const MAX_OCCUPATIONS = 10

/** For each occupation, the first of its sub-verticals that no earlier occupation has added. */
export function subverticalsOf(occupations: readonly string[], subverticals: readonly Subvertical[]): string[] {
  const found: string[] = []
  for (const id of occupations) {
    const subvertical = subverticals.find(
      ({subVertical, occupations: contained}) =>
        !found.includes(subVertical) && contained.some(({occupation}) => occupation === id),
    )
    if (subvertical) found.push(subvertical.subVertical)
  }
  return found
}

async function saveChoice(occupations: readonly string[], subverticals: readonly Subvertical[]) {
  await storage.set('isFirstLaunch', 'false')
  await storage.set('userSelectOccuptions', occupations.join(','))
  await storage.set('userSelectSubverticals', subverticalsOf(occupations, subverticals).join(',') || 'false')
}

/** Asks new pros which occupations interest them, then opens the home tabs. Nothing opens this screen yet. */
export function FirstOccupationScreen() {
  const subverticals = useAppSelector(state => state.category.subverticals)
  const [occupations, setOccupations] = useState<readonly string[]>([])
  const isDisabled = occupations.length === 0

  const confirm = async () => {
    try {
      await saveChoice(occupations, subverticals)
      navReset({index: 0, routes: [{name: 'Supplier'}]})
    } catch (error) {
      // The selection stays on the screen, so the pro can confirm it again.
      BugReporter.logError(error)
    }
  }

  return (
    <SafeAreaView style={styles.screen}>
      <SubverticalMenu
        selectMultiple
        occupationOnly
        maxOccupations={MAX_OCCUPATIONS}
        onPress={(_categories, _occupation, chosen = []) => setOccupations(chosen)}
      />
      <LegacyTouchable disabled={isDisabled} onPress={confirm} style={[styles.confirm, isDisabled && styles.disabled]}>
        <Text style={styles.label}>
          <FormattedMessage id="common.editGallery.confirm" defaultMessage="確定" />
        </Text>
      </LegacyTouchable>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: legacyColors.white},
  confirm: {
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: legacyColors.primarySupplierColor,
  },
  disabled: {backgroundColor: legacyColors.greyDisabledButton},
  label: {fontSize: 20, color: legacyColors.white},
})
