import type { ReactNode } from 'react';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { duration } from '@/tokens/layout';
import type { CardScreenState } from './cardFrame';

type Props = { state: CardScreenState; children: (state: CardScreenState) => ReactNode };

/** Fades from the skeleton to the card once it has loaded. A cached card appears at once. */
export const CardStateFade = ({ state, children }: Props) => (
  <CrossFade content={state} fades={animate} ms={duration.fast}>
    {children}
  </CrossFade>
);

const animate = (before: CardScreenState, now: CardScreenState) =>
  before.kind !== 'ready' && now.kind === 'ready';
