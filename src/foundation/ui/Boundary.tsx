import { Component, type ErrorInfo, type ReactNode } from 'react';
import { describeError, logWalk } from '@/foundation/walkLog';

type Props = {
  /**
   * Rendered instead of the failed children; nothing by default. `again` renders the children
   * again.
   */
  fallback?: (again: () => void) => ReactNode;
  /** Called after an error, for example to stop waiting for the children. */
  onFault?: () => void;
  /** When this value changes, the children are rendered again. */
  attempt?: string;
  children: ReactNode;
};

type State = { failed: boolean; attempt?: string };

/**
 * Error boundary. Screens, modals, sheets and overlays have one built in; wrap siblings in `Apart`.
 */
export class Boundary extends Component<Props, State> {
  override state: State = { failed: false, attempt: this.props.attempt };

  static getDerivedStateFromError = () => ({ failed: true });

  static getDerivedStateFromProps = ({ attempt }: Props, state: State) =>
    attempt === state.attempt ? null : { attempt, failed: false };

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo): void {
    const names = Array.from(componentStack?.matchAll(/\bat (\w+)/g) ?? [], ([, name]) => name);
    logWalk('js-error', `not drawn: ${names.slice(0, 4).join(' < ')}: ${describeError(error)}`);
    this.props.onFault?.();
  }

  again = (): void => this.setState({ failed: false });

  override render(): ReactNode {
    const { fallback, children } = this.props;
    return this.state.failed ? fallback?.(this.again) : children;
  }
}
