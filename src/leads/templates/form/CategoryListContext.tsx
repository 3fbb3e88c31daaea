import {createContext, use, useMemo} from 'react'
import type {ReactNode} from 'react'
import {useStableCallback} from '@/Component/hooks'

interface CategoryList {
  /** Codes in the order in which they were picked. */
  selected: readonly string[]
  toggle: (code: string) => void
}

const CategoryListContext = createContext<CategoryList>({selected: [], toggle: () => undefined})

/** The selection of the category picker, for the rows that show it. */
export const useCategoryList = () => use(CategoryListContext)

interface CategoryListProviderProps {
  selected: readonly string[]
  onChange: (change: (before: readonly string[]) => readonly string[]) => void
  children: ReactNode
}

export function CategoryListProvider({selected, onChange, children}: CategoryListProviderProps) {
  const toggle = useStableCallback((code: string) =>
    onChange(before => (before.includes(code) ? before.filter(other => other !== code) : [...before, code])),
  )
  const value = useMemo(() => ({selected, toggle}), [selected, toggle])
  return <CategoryListContext value={value}>{children}</CategoryListContext>
}
