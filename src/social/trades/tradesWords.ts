import type { IconName } from '@/foundation/ui/iconNames';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import type { TradesScreenState } from './tradeFailure';

type Phase = TradesScreenState['phase'];
type MainKey = {
  action: 'pick' | 'signIn' | 'retry' | 'toMap';
  label: TextKey;
  icon?: IconName;
};

const retry: MainKey = {
  action: 'retry',
  label: 'trades.screen.state.retry',
  icon: 'refresh',
};
const toMap: MainKey = { action: 'toMap', label: 'trades.screen.toMap', icon: 'map' };
const mainKeys: Partial<Record<Phase, MainKey>> = {
  emptyShelf: { action: 'pick', label: 'trades.screen.state.pick' },
  guest: { action: 'signIn', label: 'trades.screen.state.signIn' },
  offline: retry,
  error: retry,
};

export const mainKeyOf = ({ phase }: { phase: Phase }) => ({
  ...(mainKeys[phase] ?? toMap),
  variant: phase === 'pairs' ? ('secondary' as const) : ('primary' as const),
});

/** An icon, and the lines of text. The second line contains a number. */
const blocks: Partial<Record<Phase, [IconName, TextKey, TextKey?]>> = {
  waiting: ['hourglass-outline', 'trades.screen.state.waiting', 'trades.screen.state.mine'],
  emptyShelf: ['swap-horizontal', 'trades.screen.state.emptyShelf'],
  noRepeats: ['walk-outline', 'trades.screen.state.noSpares'],
  early: ['calendar-outline', 'trades.screen.state.early', 'trades.screen.state.daysLeft'],
  guest: [
    'person-circle-outline',
    'trades.screen.state.guestTitle',
    'trades.screen.state.guestBody',
  ],
  device: ['phone-portrait-outline', 'trades.screen.state.otherAccount'],
  offline: ['cloud-offline-outline', 'trades.screen.state.offline'],
  error: ['alert-circle-outline', 'trades.errors.generic'],
  limit: ['hourglass-outline', 'trades.errors.limit'],
};

/** Why there is nothing to trade; null if there are trades, or while loading. */
export function stateBlock(t: Translate, state: TradesScreenState) {
  const block = blocks[state.phase];
  if (!block || (state.phase === 'limit' && state.pairs.length > 0)) return null;
  const [icon, first, second] = block;
  const shelf = state.phase === 'waiting' ? state.shelf : 0;
  const count = state.phase === 'early' ? state.daysLeft : shelf;
  const lines = second && count !== null ? [t(first), t(second, { count })] : [t(first)];
  return { icon, text: lines.join('\n') };
}
