import type {Handler, Routes} from './kit'

interface Route {
  method: string
  segments: string[]
  handler: Handler
}

const segmentsOf = (path: string): string[] => path.split('/').filter(Boolean)
const isParam = (segment: string): boolean => segment.startsWith(':')

/** Fixed paths win over those with parameters. */
export const routeTable = (tables: readonly Routes[]): Route[] => {
  const entries = tables.flatMap(table => Object.entries(table))
  const duplicate = entries.find(([key], index) => entries.findIndex(([other]) => other === key) !== index)
  if (duplicate) throw new Error(`Two features of the sandbox answer "${duplicate[0]}". Remove one of them.`)
  return entries
    .map(([key, handler]) => {
      const [method = '', path = ''] = key.split(' ')
      return {method, segments: segmentsOf(path), handler}
    })
    .sort((a, b) => a.segments.filter(isParam).length - b.segments.filter(isParam).length)
}

export const findRoute = (
  table: readonly Route[],
  method: string,
  path: string,
): {handler: Handler; params: Record<string, string>} | undefined => {
  const requested = segmentsOf(path)
  const route = table.find(
    candidate =>
      candidate.method === method &&
      candidate.segments.length === requested.length &&
      candidate.segments.every((segment, index) => isParam(segment) || segment === requested[index]),
  )
  if (!route) return undefined
  const params = route.segments.flatMap((segment, index) =>
    isParam(segment) ? [[segment.slice(1), decodeURIComponent(requested[index] ?? '')]] : [],
  )
  return {handler: route.handler, params: Object.fromEntries(params) as Record<string, string>}
}
