import { Component, type ErrorInfo, type ReactNode } from 'react';
import { describeError, logWalk } from '@/foundation/walkLog';

type Props = {
  /** Rendered instead of the failed children. `retry` renders the children again. */
  fallback?: (retry: () => void) => ReactNode;
  /** Called after an error, for example to stop waiting for the children. */
  onError?: () => void;
  /** When this value changes, the children are rendered again. */
  resetKey?: string;
  children: ReactNode;
};

type State = { failed: boolean; attempt?: string };

/**
 * Error boundary. Screens, modals, sheets and overlays have one built in; wrap siblings in
 * `ErrorBoundaryPerChild`.
 */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { failed: false, attempt: this.props.resetKey };

  static getDerivedStateFromError = () => ({ failed: true });

  static getDerivedStateFromProps = ({ resetKey }: Props, state: State) =>
    resetKey === state.attempt ? null : { attempt: resetKey, failed: false };

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    const names = Array.from(componentStack?.matchAll(/\bat (\w+)/g) ?? [], ([, name]) => name);
    logWalk('js-error', `not drawn: ${names.slice(0, 4).join(' < ')}: ${describeError(error)}`);
    this.props.onError?.();
  }

  retry = (): void => this.setState({ failed: false });

  override render(): ReactNode {
    const { fallback, children } = this.props;
    if (!this.state.failed) return children;
    // Without its own boundary, a fallback that fails too would be mounted again endlessly.
    return fallback && <ErrorBoundary>{fallback(this.retry)}</ErrorBoundary>;
  }
}
