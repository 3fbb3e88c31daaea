interface Trace {
  data?: Record<string, unknown>
  /** Of a request's span: its method and address. */
  description?: string
}

/** Ids and codes, such as the one by which a customer redeems a deal. The host, which may end in a port, stays. */
const withoutIds = (address: string) => address.replace(/(?<!\/)\/(?!\/)[^/]*\d{4}[^/]*/g, '/…')

/**
 * A request's address may hold a secret: a customer's code in its path, or in its query the signature that lets its holder
 * upload a file.
 */
export function withoutQuery<Entry extends Trace>(entry: Entry): Entry {
  if (!entry.data) return entry
  const {'http.query': _query, 'http.fragment': _fragment, ...data} = entry.data
  for (const name of ['url', 'http.url']) {
    if (typeof data[name] === 'string') data[name] = withoutIds(data[name].replace(/[?#].*$/s, ''))
  }
  return {...entry, data, ...(entry.description && {description: withoutIds(entry.description)})}
}

/** For a whole report, which also holds what the phone's own half of the kit noted. */
export const withoutQueries = <Report extends {breadcrumbs?: Trace[]; spans?: Trace[]}>(report: Report): Report => ({
  ...report,
  breadcrumbs: report.breadcrumbs?.map(withoutQuery),
  spans: report.spans?.map(withoutQuery),
})
