import {isPast} from 'date-fns/isPast'
import {isValid} from 'date-fns/isValid'
import {serviceMoment} from '@/Component/texts/dateUtils'
import {formatDateToNow} from '@/Component/texts/format'

/** Such as "3天後" or "3 days". Undefined once the request has expired, empty if its end is unknown. */
export function timeLeft(finishTime: string | undefined, locale: string): string | undefined {
  const end = serviceMoment(finishTime)
  if (!isValid(end)) return ''
  if (isPast(end)) return undefined
  const time = formatDateToNow(end, locale, {strict: true})
  return locale.startsWith('zh') ? `${time}後` : time
}
