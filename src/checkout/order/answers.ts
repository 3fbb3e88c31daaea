import {formatDate, formatDay, formatTime, formatWeekday} from '@/Component/texts/format'
import type {BookingQuestion, QuestionAnswer} from './types'

interface AnswerLine {
  text: string
  /** Shown below in small type. */
  note?: string
}

const dayPatterns = {zh: {month: 'M', day: 'd'}, en: {month: 'MMM', day: 'dd'}}

/** Whether the answers are appointments, which are shown as days with their times. */
export const hasDates = ({answers}: BookingQuestion) =>
  answers?.[0]?.valueType === 'DATETIME' || Boolean(answers?.[0]?.dates)

export function dateLine({dates, value}: QuestionAnswer, locale: string) {
  const day = dates ? dates.slice(0, 10) : String(value ?? '')
  const [, span = ''] = dates?.split(' ') ?? []
  return {
    day: formatDay(day, locale, dayPatterns),
    weekday: formatWeekday(day, locale),
    time: dates ? span.replaceAll('-', ' - ') : formatTime(day),
  }
}

function lineOf({valueType, value = '', label, other}: QuestionAnswer, unit: string, locale: string): AnswerLine {
  if (valueType === 'NUMBER') return {text: `${value}${unit}`}
  if (valueType === 'DATETIME') return {text: formatDate(String(value), null, locale, true)}
  if (other) return label ? {text: label, note: other} : {text: other}
  return {text: label || String(value)}
}

/** What the customer answered, line by line. */
export function getAnswerDisplayValue({address, answers, unit = ''}: BookingQuestion, locale: string): AnswerLine[] {
  if (address?.address) return [{text: [address.address, address.addressDetail].filter(Boolean).join(' ')}]
  const lines = (answers ?? []).map(answer => {
    const {text, note} = lineOf(answer, unit, locale)
    return {
      text,
      note: [note, answer.subLabel || answer.itemDescriptionLabel].filter(Boolean).join(' ') || undefined,
      hasCustomerText: Boolean(note),
    }
  })
  // A single answer needs no description of the option, unless the customer added a text.
  return lines.map(({text, note, hasCustomerText}) => ({
    text,
    note: lines.length > 1 || hasCustomerText ? note : undefined,
  }))
}
