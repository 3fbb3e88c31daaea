interface Trace {
  data?: Record<string, unknown>
}

/** A request's address may end in a secret, such as the signature that lets its holder upload a file. */
export function withoutQuery<Entry extends Trace>(entry: Entry): Entry {
  if (!entry.data) return entry
  const {'http.query': _query, 'http.fragment': _fragment, ...data} = entry.data
  for (const name of ['url', 'http.url']) {
    if (typeof data[name] === 'string') data[name] = data[name].replace(/[?#].*$/s, '')
  }
  return {...entry, data}
}

/** For a whole report, which also holds what the phone's own half of the kit noted. */
export const withoutQueries = <Report extends {breadcrumbs?: Trace[]; spans?: Trace[]}>(report: Report): Report => ({
  ...report,
  breadcrumbs: report.breadcrumbs?.map(withoutQuery),
  spans: report.spans?.map(withoutQuery),
})
