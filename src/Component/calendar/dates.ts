/** Days are "yyyy-MM-dd" strings and months are numbers (12 × year + 0 to 11), so that time zones do not matter. */

const dayMs = 86400000
const utcOf = (day: string) => Date.UTC(Number(day.slice(0, 4)), Number(day.slice(5, 7)) - 1, Number(day.slice(8, 10)))
const dayOf = (time: number) => new Date(time).toISOString().slice(0, 10)

export const shiftDay = (day: string, count: number): string => dayOf(utcOf(day) + count * dayMs)
export const weekdayOf = (day: string): number => new Date(utcOf(day)).getUTCDay()

export const monthOf = (day: string): number => Number(day.slice(0, 4)) * 12 + Number(day.slice(5, 7)) - 1
export const firstDayOf = (month: number): string =>
  `${String(Math.floor(month / 12)).padStart(4, '0')}-${String((month % 12) + 1).padStart(2, '0')}-01`
export const lengthOf = (month: number): number =>
  new Date(Date.UTC(Math.floor(month / 12), (month % 12) + 1, 0)).getUTCDate()

/** Rows from Sunday to Saturday that a month touches. */
export const weeksOf = (month: number): number => Math.ceil((weekdayOf(firstDayOf(month)) + lengthOf(month)) / 7)
