import {useSpoken} from '../displayable'

/** Makes a view a waiting sign for screen readers, too. */
export function useWaitingSign() {
  const spoken = useSpoken()
  return {role: 'progressbar', accessible: true, 'aria-label': spoken('loading')} as const
}
