import {type Ref, useCallback, useEffect, useImperativeHandle, useMemo, useRef, useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {triggerError, useAppDispatch, useAppSelector} from '@/core'
import {legacyColors} from '@/Component/tokens'
import type {Subvertical} from '../taxonomy/types'
import {OccupationCheckboxGroup, OccupationPanel} from './OccupationGroups'
import {
  type Change,
  type Policy,
  type Refusal,
  type Selection,
  checkCategory,
  checkOccupation,
  listCodes,
  uncheckCategory,
  uncheckOccupation,
} from './selection'
import {Sidebar} from './Sidebar'

interface SubverticalMenuHandle {
  getSelectedCategories(): readonly string[]
  getSelectedOccupation(): string
  /** Only occupations of the selected sub-vertical can be scrolled to. */
  scrollToOccupation(occupation: string): void
}

interface SubverticalMenuProps {
  ref?: Ref<SubverticalMenuHandle>
  /** Shows checkboxes. Without it every category is a link. */
  selectMultiple?: boolean
  /** Only categories of one occupation can be checked at a time. */
  selectSingleOccupation?: boolean
  /** Only categories of the initial occupation can be changed, and one has to stay checked. */
  fixOccupation?: boolean
  /** Only whole occupations can be chosen; their categories are hidden. */
  occupationOnly?: boolean
  /** 0 means no limit. */
  maxOccupations?: number
  initialSelected?: readonly string[]
  initialOccupation?: string
  initialOccupations?: readonly string[]
  selectedSubvertical?: number
  /** Called with the `report` of each `Change`. `occupations` is only passed with `occupationOnly`. */
  onPress?: (categories: readonly string[], occupation: string, occupations?: readonly string[]) => void
  onServiceSelect?: (code: string, occupation: string) => void
  /** The state of the caller's "next" button. The picker changes it through the two callbacks below. */
  isNextBtnDisabled?: boolean
  enableNextBtn?: () => void
  disableNextBtn?: () => void
}

const refusals = {
  noNewOccupation: (
    <FormattedMessage
      id="subverticalmenu.noNewOccupation"
      defaultMessage="想提供其他類別的服務？可建立一個新的個人檔案"
    />
  ),
  noRemoveOccupation: (
    <FormattedMessage id="subverticalmenu.noRemoveOccupation" defaultMessage="不可以刪除已選的服務類別" />
  ),
  minCategories: <FormattedMessage id="subverticalmenu.minCategories" defaultMessage="最少選擇一項服務" />,
}

const NONE: readonly string[] = []

const subverticalIndexOf = (subverticals: readonly Subvertical[], occupation?: string) =>
  Math.max(
    0,
    subverticals.findIndex(({occupations}) => occupations.some(entry => entry.occupation === occupation)),
  )

function policyOf({fixOccupation, selectSingleOccupation, occupationOnly}: SubverticalMenuProps): Policy {
  if (fixOccupation) return 'fixedOccupation'
  if (selectSingleOccupation) return 'singleOccupation'
  return occupationOnly ? 'wholeOccupations' : 'anything'
}

const hasNewLength = (before?: readonly string[], after?: readonly string[]) =>
  before !== undefined && after !== undefined && before.length !== after.length

/** The current selection. It is replaced if the caller passes another initial one, but only if the length differs. */
function useSelection({initialSelected, initialOccupation = '', initialOccupations}: SubverticalMenuProps) {
  const [selection, setSelection] = useState<Selection>({
    categories: initialSelected ?? NONE,
    occupation: initialOccupation,
    occupations: initialOccupations ?? NONE,
  })
  const [previous, setPrevious] = useState({categories: initialSelected, occupations: initialOccupations})
  if (
    previous.categories?.length !== initialSelected?.length ||
    previous.occupations?.length !== initialOccupations?.length
  ) {
    setPrevious({categories: initialSelected, occupations: initialOccupations})
    if (!initialOccupations && hasNewLength(previous.categories, initialSelected))
      setSelection({...selection, categories: initialSelected ?? NONE})
    if (hasNewLength(previous.occupations, initialOccupations))
      setSelection({...selection, occupations: initialOccupations ?? NONE})
  }
  return [selection, setSelection] as const
}

/** Disables the caller's "next" button while nothing is selected. */
function useNextButton(count: number, {isNextBtnDisabled, enableNextBtn, disableNextBtn}: SubverticalMenuProps) {
  const previousCount = useRef(count)
  useEffect(() => {
    if (previousCount.current === count) return
    previousCount.current = count
    if (count === 0 && !isNextBtnDisabled) disableNextBtn?.()
    if (count > 0 && isNextBtnDisabled) enableNextBtn?.()
  }, [count, isNextBtnDisabled, enableNextBtn, disableNextBtn])
}

/**
 * Picks services from the whole tree: sub-verticals in the sidebar, and the selected one's occupations beside it. At
 * present the app uses it only with `occupationOnly`.
 */
export function SubverticalMenu(props: SubverticalMenuProps) {
  const {selectMultiple, occupationOnly, maxOccupations = 0, initialOccupation, selectedSubvertical, onPress} = props
  const dispatch = useAppDispatch()
  const subverticals = useAppSelector(state => state.category.subverticals)
  const codesByOccupation = useMemo(() => listCodes(subverticals), [subverticals])
  const [selectedIndex, setSelectedIndex] = useState(
    () => selectedSubvertical || subverticalIndexOf(subverticals, initialOccupation),
  )
  const [selection, setSelection] = useSelection(props)
  const policy = policyOf(props)
  useNextButton(selection.categories.length, props)

  const occupations = (subverticals[selectedIndex]?.occupations ?? []).filter(
    ({categories}) => Object.keys(categories).length > 0,
  )

  const pane = useRef<ScrollView>(null)
  const tops = useRef<Record<string, number>>({})
  const hasScrolledToInitial = useRef(false)
  const scrollToOccupation = (id: string) => {
    const isShown = occupations.some(({occupation}) => occupation === id)
    if (isShown) pane.current?.scrollTo({y: tops.current[id], animated: true})
  }
  useImperativeHandle(props.ref, () => ({
    getSelectedCategories: () => selection.categories,
    getSelectedOccupation: () => selection.occupation,
    scrollToOccupation,
  }))
  const showSubvertical = useCallback((index: number) => {
    setSelectedIndex(index)
    pane.current?.scrollTo({y: 0, animated: false})
  }, [])

  const apply = (outcome: Change | Refusal) => {
    if (typeof outcome === 'string') {
      const errorMessage =
        outcome === 'maxOccupation' ? (
          <FormattedMessage
            id="subverticalmenu.maxOccupation"
            defaultMessage="最多選擇{number}項服務"
            values={{number: maxOccupations}}
          />
        ) : (
          refusals[outcome]
        )
      dispatch(triggerError({errorMessage}))
      return
    }
    setSelection(outcome.selection)
    if (policy === 'wholeOccupations') onPress?.(...outcome.report, outcome.selection.occupations)
    else onPress?.(...outcome.report)
  }

  return (
    <View style={styles.row}>
      <Sidebar subverticals={subverticals} selectedIndex={selectedIndex} onPress={showSubvertical} />
      <ScrollView ref={pane} style={styles.pane}>
        {occupations.map((occupation, i) => {
          const id = occupation.occupation
          const isLastChild = i === occupations.length - 1
          return (
            <View
              key={id}
              onLayout={event => {
                tops.current[id] = event.nativeEvent.layout.y
                if (id !== initialOccupation || hasScrolledToInitial.current) return
                hasScrolledToInitial.current = true
                scrollToOccupation(id)
              }}
            >
              {selectMultiple ? (
                <OccupationCheckboxGroup
                  {...occupation}
                  selectedCategories={selection.categories}
                  selectedOccupations={occupationOnly ? selection.occupations : undefined}
                  onCategoryCheck={(code, occupationId) => {
                    const toggle = selection.categories.includes(code) ? uncheckCategory : checkCategory
                    apply(toggle(policy, selection, code, occupationId))
                  }}
                  addMultiple={(codes, occupationId) =>
                    apply(checkOccupation(policy, selection, codes, occupationId, maxOccupations))
                  }
                  removeMultiple={(codes, occupationId) =>
                    apply(uncheckOccupation(policy, selection, codes, occupationId, codesByOccupation))
                  }
                  isLastChild={isLastChild}
                />
              ) : (
                <OccupationPanel {...occupation} onServiceSelect={props.onServiceSelect} isLastChild={isLastChild} />
              )}
            </View>
          )
        })}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flex: 1, flexDirection: 'row'},
  pane: {flex: 1, backgroundColor: legacyColors.white},
})
