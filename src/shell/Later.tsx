import {
  type ComponentProps,
  type ComponentType,
  type ReactNode,
  useDeferredValue,
  useEffect,
  useState,
} from 'react';
import { createPhoneStore } from '@/foundation/phoneStore';
import { Boundary } from '@/foundation/ui/Boundary';
import { describeError, logWalk } from '@/foundation/walkLog';
import type { LaterParts, laterPart } from './laterParts';
import { WaitingLine } from './WaitingLine';

const tryAgainMs = 2000;

/** Null until their code is there. */
const useParts = createPhoneStore<{ open: typeof laterPart | null }>(() => ({ open: null }));

/** Only in a browser can it fail: there the code comes over the network. */
function fetchParts(): void {
  import('./laterParts').then(
    (loaded) => useParts.setState({ open: loaded.laterPart }),
    (error: unknown) => {
      logWalk('app', `code not loaded: ${describeError(error)}`);
      setTimeout(fetchParts, tryAgainMs);
    },
  );
}

let asked = false;

/** Not before the frame with their places is shown: on a small machine the two would be in each other's way. */
function askForParts(): void {
  if (asked) return;
  asked = true;
  requestAnimationFrame(() => setTimeout(fetchParts));
}

type Props<Name extends keyof LaterParts> = ComponentProps<ReturnType<LaterParts[Name]>> & {
  part: Name;
  /** Stands in its place while its code is on the way. */
  waiting?: ReactNode;
  /**
   * Comes by itself, so that no press waits for an answer: what was there stays in view until it is drawn,
   * rather than an empty screen.
   */
  whole?: boolean;
  /** Has no place of its own on the screen: when it cannot be drawn, nothing stands in for it. */
  placeless?: boolean;
  /** The way past it when it cannot be drawn; by default the way back. */
  onLeave?: () => void;
};

/**
 * A part of the app that the first drawing leaves out: what is around it is drawn, and answers, before
 * the part's own code runs.
 */
export function Later<Name extends keyof LaterParts>({
  part,
  placeless = false,
  waiting = placeless ? null : <WaitingLine />,
  whole = false,
  onLeave,
  ...props
}: Props<Name>) {
  const deferred = useDeferredValue(
    useParts((parts) => parts.open),
    null,
  );
  // A screen that is opened later is there in a moment, and says no word of waiting before that.
  const [loaded] = useState(() => useParts.getState().open);
  useEffect(askForParts, []);
  const open = whole && loaded ? loaded : deferred;
  if (!open) return loaded ? null : waiting;
  const fault = (again: () => void) => {
    const ScreenFault = open('fault');
    return <ScreenFault onRetry={again} wayOut={onLeave} />;
  };
  return (
    <Boundary fallback={placeless ? undefined : fault}>
      <Opened open={open} part={part} props={props} />
    </Boundary>
  );
}

type OpenedProps = { open: typeof laterPart; part: keyof LaterParts; props: object };

/** Its code runs within the boundary, too. */
function Opened({ open, part, props }: OpenedProps) {
  const Part = open(part) as ComponentType<object>;
  return <Part {...props} />;
}
