import {
  type ComponentProps,
  type ComponentType,
  type ReactNode,
  useDeferredValue,
  useSyncExternalStore,
} from 'react';
import { describeError, logWalk } from '@/foundation/walkLog';
import type { LaterParts, laterPart } from './laterParts';
import { WaitingLine } from './WaitingLine';

const tryAgainMs = 2000;

let open: typeof laterPart | null = null;
const waiting = new Set<() => void>();

/** Only in a browser can it fail: there the code comes over the network. */
function fetchParts(): void {
  import('./laterParts').then(
    (loaded) => {
      open = loaded.laterPart;
      for (const tell of waiting) tell();
    },
    (error: unknown) => {
      logWalk('app', `code not loaded: ${describeError(error)}`);
      setTimeout(fetchParts, tryAgainMs);
    },
  );
}
fetchParts();

function subscribe(tell: () => void): () => void {
  waiting.add(tell);
  return () => {
    waiting.delete(tell);
  };
}

type Props<Name extends keyof LaterParts> = ComponentProps<ReturnType<LaterParts[Name]>> & {
  part: Name;
  /** Stands in its place while its code is on the way. */
  waiting?: ReactNode;
};

/**
 * A part of the app that the first drawing leaves out: what is around it is drawn, and answers, before
 * the part's own code runs.
 */
export function Later<Name extends keyof LaterParts>({
  part,
  waiting = <WaitingLine />,
  ...props
}: Props<Name>) {
  const isThere = useSyncExternalStore(subscribe, () => open !== null);
  const isDue = useDeferredValue(isThere, false);
  if (!open || !isDue) return isThere ? null : waiting;
  const Part = open(part) as ComponentType<object>;
  return <Part {...props} />;
}
