import { Component, type ErrorInfo, type ReactNode } from 'react';
import { describeError, logWalk } from '@/foundation/walkLog';

type Props = {
  /** Stands in for what could not be drawn; `again` draws that anew. Nothing by default. */
  fallback?: (again: () => void) => ReactNode;
  /** Told when it happens, for whoever waits for what was to be drawn. */
  onFault?: () => void;
  /** With another value than before it is drawn anew by itself. */
  attempt?: string;
  children: ReactNode;
};

type State = { failed: boolean; attempt?: string };

/**
 * What cannot be drawn costs its own place, and no more. Screens, windows, sheets and layers have a
 * boundary from the kit, what stands side by side from `Apart`.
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
