import {formatDistanceToNowStrict} from 'date-fns/formatDistanceToNowStrict'
import {isPast} from 'date-fns/isPast'
import {isValid} from 'date-fns/isValid'
import {enGB} from 'date-fns/locale/en-GB'
import {zhTW} from 'date-fns/locale/zh-TW'
import {serviceMoment} from '@/Component/texts/dateUtils'

/** Such as "3天後" or "3 days". Undefined once the request has expired, empty if its end is unknown. */
export function timeLeft(finishTime: string | undefined, locale: string): string | undefined {
  const end = serviceMoment(finishTime)
  if (!isValid(end)) return ''
  if (isPast(end)) return undefined
  return locale.startsWith('zh')
    ? `${formatDistanceToNowStrict(end, {locale: zhTW}).replace(' ', '')}後`
    : formatDistanceToNowStrict(end, {locale: enGB})
}
