import {format} from 'date-fns/format'
import {subMonths} from 'date-fns/subMonths'

const MONTH = /^(\d{4})(0[1-9]|1[0-2])/

/** "2026-03", "2026-02" … back to the month in which the pro registered: user ids begin with it. */
export function monthsSince(userId: string | undefined, now: Date): string[] {
  const [, year, month] = MONTH.exec(userId ?? '') ?? []
  const current = format(now, 'yyyy-MM')
  const first = year && month ? `${year}-${month}` : current
  const months = [current]
  while (months.at(-1)! > first) months.push(format(subMonths(now, months.length), 'yyyy-MM'))
  return months
}
