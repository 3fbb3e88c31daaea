import {useEffect, useMemo, useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {useForm} from 'react-final-form'
import {FormattedMessage} from 'react-intl'
import {useStableCallback} from '@/Component/hooks'
import type {FieldBinding} from '@/Component/fields/binding'
import {colorTokens, typography} from '@/Component/tokens'
import {EllipsisLoading} from '@/Component/waiting/EllipsisLoading'
import {TryAgain} from '@/Component/waiting/TryAgain'
import {useAppDispatch, useAppSelector} from '@/core'
import {areServicesCurrent, fetchSubverticalsVersion} from '@/intl'
import {clock} from '@/platform/clock'
import {SubverticalOption} from './SubverticalOption'
import {filterSubverticals} from './subverticals'

/** Lets the sheet close first, so that the pro does not see its choice change or the screen behind it leave. */
const STEP_DELAY = 300

interface CategorySelectionProps {
  /** The form's field, which holds the category's code. */
  input: FieldBinding<string>['input']
  /** Codes of categories or occupations. If set, only these can be chosen. */
  restrictCategories?: readonly string[]
}

/** Chooses the category of a profile. Confirming the choice submits the surrounding form. */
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
  const [hasRequested, setHasRequested] = useState(false)
  const fetchServices = useStableCallback(() => {
    setHasRequested(true)
    // If the connection failed during a change of language, the names are still in the previous one.
    if (isMissing || !(areCurrent || isFetching)) dispatch(fetchSubverticalsVersion())
  })
  useEffect(fetchServices, [fetchServices])

  const confirm = useStableCallback(() => {
    clock.after(STEP_DELAY, () => {
      input.onChange?.(picked)
      clock.after(STEP_DELAY, () => void form.submit())
    })
  })
  const cancel = useStableCallback(() => void clock.after(STEP_DELAY, () => setPicked(value)))

  return (
    <View>
      <Text style={styles.description}>
        <FormattedMessage
          id="profile.categorySelection.description"
          defaultMessage="請選擇你所提供的服務﹐以便收到目標客戶群的報價請求。一個專家檔案可含多個服務，方便管理。你可以先選5個類似的服務建立此檔案，若你還提供不同性質的服務，可於同一個帳戶上建立更多專家檔案。"
        />
      </Text>
      {isMissing && isFetching && <EllipsisLoading position="inlineCenter" />}
      {isMissing && !isFetching && hasRequested && <TryAgain onPress={fetchServices} />}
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
