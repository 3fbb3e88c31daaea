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
  const duplicate = entries.find(([key], at) => entries.findIndex(([other]) => other === key) !== at)
  if (duplicate) throw new Error(`Two features of the sandbox answer "${duplicate[0]}". Remove one of them.`)
  return entries
    .map(([key, handler]) => {
      const [method = '', path = ''] = key.split(' ')
      return {method, segments: segmentsOf(path), handler}
    })
    .sort((one, other) => one.segments.filter(isParam).length - other.segments.filter(isParam).length)
}

export const findRoute = (
  table: readonly Route[],
  method: string,
  path: string,
): {handler: Handler; params: Record<string, string>} | undefined => {
  const asked = segmentsOf(path)
  const route = table.find(
    one =>
      one.method === method &&
      one.segments.length === asked.length &&
      one.segments.every((segment, at) => isParam(segment) || segment === asked[at]),
  )
  if (!route) return undefined
  const params = route.segments.flatMap((segment, at) =>
    isParam(segment) ? [[segment.slice(1), decodeURIComponent(asked[at] ?? '')]] : [],
  )
  return {handler: route.handler, params: Object.fromEntries(params) as Record<string, string>}
}
