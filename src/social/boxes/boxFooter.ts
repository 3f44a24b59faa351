import type { BoxState } from './boxState';

export type BoxAction = 'open' | 'toMap' | 'toCard' | 'share' | 'takeBack' | 'retry' | 'next';

/** One large key over two halves. */
export type BoxFooterPlan = {
  primary: BoxAction;
  left: BoxAction | null;
  right: BoxAction | null;
  disabled?: boolean;
};

export function boxFooterPlan(state: BoxState, hasNext: boolean): BoxFooterPlan {
  switch (state.phase) {
    case 'loading':
      return { primary: 'open', left: null, right: null, disabled: true };
    case 'box':
      return { primary: 'open', left: null, right: null };
    case 'tomorrow':
      return { primary: 'toMap', left: null, right: null };
    case 'opened':
      return {
        primary: hasNext ? 'next' : 'toMap',
        left: null,
        right: state.result.card ? 'toCard' : null,
      };
    case 'error':
      if (state.error === 'own') {
        return { primary: 'share', left: 'takeBack', right: 'toMap', disabled: !state.ownGift };
      }
      if (state.error === 'offline') return { primary: 'retry', left: null, right: 'toMap' };
      return { primary: 'toMap', left: null, right: null };
  }
}
