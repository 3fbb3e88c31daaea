import type {GradientProps} from './types'

interface Point {
  x: number
  y: number
}

/** Where the colours begin and end, in fractions of the box; from top to bottom when nothing is said. */
export const pointsOf = ({angle, start, end}: Pick<GradientProps, 'angle' | 'start' | 'end'>): [Point, Point] => {
  if (angle === undefined) return [start ?? {x: 0.5, y: 0}, end ?? {x: 0.5, y: 1}]
  const turn = (angle * Math.PI) / 180
  const x = Math.sin(turn)
  const y = -Math.cos(turn)
  // Long enough to reach the corners.
  const half = (Math.abs(x) + Math.abs(y)) / 2
  return [{x: 0.5 - x * half, y: 0.5 - y * half}, {x: 0.5 + x * half, y: 0.5 + y * half}]
}

/** Degrees, 0 upwards, clockwise, as style sheets count. */
export const angleOf = ({angle, ...points}: Pick<GradientProps, 'angle' | 'start' | 'end'>): number => {
  if (angle !== undefined) return angle
  const [from, to] = pointsOf(points)
  return (Math.atan2(to.x - from.x, from.y - to.y) * 180) / Math.PI
}
