import type { ReactNode } from 'react';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { duration } from '@/tokens/layout';
import type { CardScreenState } from './cardFrame';

type Props = {
  state: CardScreenState;
  /** False if the card was cached: it then appears at once. */
  animate: boolean;
  children: (state: CardScreenState) => ReactNode;
};

/** Fades from the skeleton to the card once it has loaded. */
export const CardStateFade = ({ state, animate, children }: Props) => (
  <CrossFade
    content={state}
    fades={(before, now) => animate && before.kind !== 'ready' && now.kind === 'ready'}
    ms={duration.fast}
  >
    {children}
  </CrossFade>
);
