import {useCommonLabel} from '../displayable'

/** Props with which screen readers announce a view as a loading indicator. */
export function useLoadingProps() {
  const commonLabel = useCommonLabel()
  return {role: 'progressbar', accessible: true, 'aria-label': commonLabel('loading')} as const
}
