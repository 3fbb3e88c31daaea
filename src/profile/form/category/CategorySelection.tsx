import {useEffect, useMemo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {useSteady} from '@/Component/hooks'
import type {FieldBinding} from '@/Component/fields/binding'
import {colorTokens, typography} from '@/Component/tokens'
import {EllipsisLoading} from '@/Component/waiting/EllipsisLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppDispatch, useAppSelector} from '@/core'
import {areServicesCurrent, fetchSubverticalsVersion} from '@/intl'
import {clock} from '@/platform/clock'
import {filterSubverticals} from './categoryValues'
import {SubverticalOption} from './SubverticalOption'

/** The sheet is on its way out by then, so that nobody sees its choice change or the screen behind it leave. */
const STEP_DELAY = 300

interface CategorySelectionProps {
  /** Holds the code of the one category. */
  input: FieldBinding<string>['input']
  /** Codes of categories or occupations; only they can be chosen. */
  restrictCategories?: readonly string[]
}

/** Chooses the one category of a profile. A confirmed choice submits the form around. */
export function CategorySelection({input, restrictCategories}: CategorySelectionProps) {
  const form = useForm()
  const dispatch = useAppDispatch()
  const subverticals = useAppSelector(state => state.category.subverticals)
  const isFetching = useAppSelector(
    ({category}) => category.isFetchingSubverticalsVersion || category.isLoadingSubverticals,
  )
  const offered = useMemo(
    () => filterSubverticals(subverticals, restrictCategories),
    [subverticals, restrictCategories],
  )
  const value = input.value || ''
  const [picked, setPicked] = useState(value)

  const isMissing = subverticals.length === 0
  const areCurrent = useAppSelector(areServicesCurrent)
  const [hasAsked, setHasAsked] = useState(false)
  const fetchServices = useSteady(() => {
    setHasAsked(true)
    // Where the line broke during a change of language, the names are still those of the former one.
    if (isMissing || !(areCurrent || isFetching)) dispatch(fetchSubverticalsVersion())
  })
  useEffect(fetchServices, [fetchServices])

  const confirm = useSteady(() => {
    clock.after(STEP_DELAY, () => {
      input.onChange?.(picked)
      clock.after(STEP_DELAY, () => void form.submit())
    })
  })
  const cancel = useSteady(() => void clock.after(STEP_DELAY, () => setPicked(value)))

  return (
    <View>
      <Text style={styles.description}>
        <FormattedMessage
          id="profile.categorySelection.description"
          defaultMessage="請選擇你所提供的服務﹐以便收到目標客戶群的報價請求。一個專家檔案可含多個服務，方便管理。你可以先選5個類似的服務建立此檔案，若你還提供不同性質的服務，可於同一個帳戶上建立更多專家檔案。"
        />
      </Text>
      {isMissing && isFetching && <EllipsisLoading position="inlineCenter" />}
      {isMissing && !isFetching && hasAsked && <TryAgain onPress={fetchServices} />}
      <View style={styles.grid}>
        {offered.map(subvertical => (
          <SubverticalOption
            key={subvertical.subVertical}
            subvertical={subvertical}
            formSelectedCategory={value}
            selectedCategory={picked}
            onCategorySelect={setPicked}
            onConfirm={confirm}
            onCancel={cancel}
          />
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  description: {...typography.SmallLight, color: colorTokens.grey, marginBottom: 24},
  grid: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
})
