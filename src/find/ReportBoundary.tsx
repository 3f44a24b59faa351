import { Component, type ReactNode } from 'react';
import { describeError, logWalk } from '@/foundation/walkLog';

type Props = { fallback: ReactNode; children: ReactNode };

/** A find is never lost to a record that the report cannot draw: the fallback stands in for it. */
export class ReportBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  override componentDidCatch(error: unknown): void {
    logWalk('report', `not drawn: ${describeError(error)}`);
  }

  override render(): ReactNode {
    return this.state.failed ? this.props.fallback : this.props.children;
  }
}
