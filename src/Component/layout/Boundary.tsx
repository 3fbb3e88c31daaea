import {Component, type ReactNode} from 'react'

/** The app sets this to its bug reporter when it starts. */
export const renderErrors = {report: (_error: unknown) => {}}

interface BoundaryProps {
  children: ReactNode
}

/** Renders nothing if its content throws, so that one malformed record does not break the whole screen. */
export class Boundary extends Component<BoundaryProps, {hasFailed: boolean}> {
  override state = {hasFailed: false}

  static getDerivedStateFromError() {
    return {hasFailed: true}
  }

  override componentDidCatch(error: unknown) {
    renderErrors.report(error)
  }

  override componentDidUpdate(before: BoundaryProps) {
    // New content gets a new try, for example when a list reuses the row for another record.
    if (this.state.hasFailed && before.children !== this.props.children) this.setState({hasFailed: false})
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children
  }
}
