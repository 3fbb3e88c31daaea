/** Creates a DOM element that accepts React Native styles. */
declare module 'react-native-web/dist/exports/createElement' {
  import type {ReactElement} from 'react'

  export default function createElement(name: string, props: Record<string, unknown>): ReactElement
}
