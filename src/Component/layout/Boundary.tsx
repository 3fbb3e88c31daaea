import {Component, type ReactNode} from 'react'

/** The app hands over its bug reporter as it starts. */
export const leftOut = {report: (_error: unknown) => {}}

interface BoundaryProps {
  children: ReactNode
}

/** Leaves out what breaks while it is drawn, so that one odd record does not take the screen with it. */
export class Boundary extends Component<BoundaryProps, {hasFailed: boolean}> {
  override state = {hasFailed: false}

  static getDerivedStateFromError() {
    return {hasFailed: true}
  }

  override componentDidCatch(error: unknown) {
    leftOut.report(error)
  }

  override componentDidUpdate(before: BoundaryProps) {
    // Other content, such as the next record of a list's row, gets a try of its own.
    if (this.state.hasFailed && before.children !== this.props.children) this.setState({hasFailed: false})
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children
  }
}
