interface Trace {
  data?: Record<string, unknown>
  /** For a request's span: its method and URL. */
  description?: string
}

/**
 * Replaces path segments with four digits in a row: ids, and the codes with which customers redeem deals. The host
 * stays, even if its port has four digits.
 */
const withoutIds = (address: string) => address.replace(/(?<!\/)\/(?!\/)[^/]*\d{4}[^/]*/g, '/…')

/**
 * Removes what may be secret in a request's URL: a customer's code in the path, and the query, which may hold the
 * signature that allows an upload.
 */
export function withoutQuery<Entry extends Trace>(entry: Entry): Entry {
  if (!entry.data) return entry
  const {'http.query': _query, 'http.fragment': _fragment, ...data} = entry.data
  for (const name of ['url', 'http.url']) {
    if (typeof data[name] === 'string') data[name] = withoutIds(data[name].replace(/[?#].*$/s, ''))
  }
  return {...entry, data, ...(entry.description && {description: withoutIds(entry.description)})}
}

/** The same for a whole report, including what the native SDK has recorded. */
export const withoutQueries = <Report extends {breadcrumbs?: Trace[]; spans?: Trace[]}>(report: Report): Report => ({
  ...report,
  breadcrumbs: report.breadcrumbs?.map(withoutQuery),
  spans: report.spans?.map(withoutQuery),
})
