/** The only function of react-dom that the app uses. The package itself has no types. */
declare module 'react-dom' {
  import type {ReactNode, ReactPortal} from 'react'

  export function createPortal(children: ReactNode, container: Element): ReactPortal
}
