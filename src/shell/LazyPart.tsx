import {
  type ComponentProps,
  type ComponentType,
  type ReactNode,
  useDeferredValue,
  useEffect,
  useState,
} from 'react';
import { createPhoneStore } from '@/foundation/phoneStore';
import { ErrorBoundary } from '@/foundation/ui/ErrorBoundary';
import { describeError, logWalk } from '@/foundation/walkLog';
import type { LaterParts, laterPart } from './lazyParts';
import { WaitingLine } from './WaitingLine';

const tryAgainMs = 2000;

/** Null until their code has loaded. */
const useParts = createPhoneStore<{ open: typeof laterPart | null }>(() => ({ open: null }));

/** This can fail only in a browser, which loads the code over the network. */
function fetchParts(): void {
  import('./lazyParts').then(
    (loaded) => useParts.setState({ open: loaded.laterPart }),
    (error: unknown) => {
      logWalk('app', `code not loaded: ${describeError(error)}`);
      setTimeout(fetchParts, tryAgainMs);
    },
  );
}

let asked = false;

/** Waits until the first frame is shown: on a slow device, loading would delay it. */
function askForParts(): void {
  if (asked) return;
  asked = true;
  requestAnimationFrame(() => setTimeout(fetchParts));
}

type Props<Name extends keyof LaterParts> = ComponentProps<ReturnType<LaterParts[Name]>> & {
  part: Name;
  /** Shown while the code loads. */
  waiting?: ReactNode;
  /**
   * For a part that appears without a press. Renders synchronously, so that the previous content
   * stays visible until the part is ready.
   */
  keepPrevious?: boolean;
  /**
   * The part has no space of its own on the screen: if it fails to render, nothing is shown
   * instead.
   */
  noFallback?: boolean;
  /** Leaves the part if it fails to render. Default: navigates back. */
  onLeave?: () => void;
};

/**
 * Renders a part whose code is left out of the app's first render. Unlike `React.lazy`, a part that
 * has loaded renders at once, without suspending.
 */
export function LazyPart<Name extends keyof LaterParts>({
  part,
  noFallback = false,
  waiting = noFallback ? null : <WaitingLine />,
  keepPrevious = false,
  onLeave,
  ...props
}: Props<Name>) {
  const deferred = useDeferredValue(
    useParts((parts) => parts.open),
    null,
  );
  // After the first load a part opens almost at once, so show no loading text.
  const [loaded] = useState(() => useParts.getState().open);
  useEffect(askForParts, []);
  const open = keepPrevious && loaded ? loaded : deferred;
  if (!open) return loaded ? null : waiting;
  const fault = (again: () => void) => {
    const ScreenFault = open('fault');
    return <ScreenFault onRetry={again} wayOut={onLeave} />;
  };
  return (
    <ErrorBoundary fallback={noFallback ? undefined : fault}>
      <Opened open={open} part={part} props={props} />
    </ErrorBoundary>
  );
}

type OpenedProps = { open: typeof laterPart; part: keyof LaterParts; props: object };

/** Inside the error boundary, because running the part's code can fail too. */
function Opened({ open, part, props }: OpenedProps) {
  const Part = open(part) as ComponentType<object>;
  return <Part {...props} />;
}
