import type {DayMarking, ForcedDate} from './Day'

/** The markings of the enabled days and the selected one. Forced dates are selected if they are also enabled. */
export function getMarkedDates(
  enableDates: readonly string[],
  selectedDate: string,
  forceSelectDates: readonly ForcedDate[] = [],
  focused = false,
): Record<string, DayMarking> {
  const forced = new Map(forceSelectDates.map(item => [item.date, item]))
  const marked: Record<string, DayMarking> = {}
  for (const date of enableDates) {
    const force = forced.get(date)
    marked[date] = {enabled: true, selected: !!force, showDisabled: !!force?.disabled}
  }
  if (selectedDate && (!forced.size || focused || forced.has(selectedDate))) {
    marked[selectedDate] = {...marked[selectedDate], selected: true}
  }
  return marked
}
