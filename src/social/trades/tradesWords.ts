import type { IconName } from '@/foundation/ui/iconNames';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import type { TradesScreenState } from './tradeFailure';

type MainKey = {
  action: 'pick' | 'signIn' | 'retry' | 'toMap';
  label: TextKey;
  icon?: IconName;
  variant: 'primary' | 'secondary';
};

export function mainKeyOf({ phase }: TradesScreenState): MainKey {
  switch (phase) {
    case 'emptyShelf':
      return { action: 'pick', label: 'trades.screen.state.pick', variant: 'primary' };
    case 'guest':
      return { action: 'signIn', label: 'trades.screen.state.signIn', variant: 'primary' };
    case 'offline':
    case 'error':
      return {
        action: 'retry',
        label: 'trades.screen.state.retry',
        icon: 'refresh',
        variant: 'primary',
      };
    default:
      return {
        action: 'toMap',
        label: 'trades.screen.toMap',
        icon: 'map',
        variant: phase === 'pairs' ? 'secondary' : 'primary',
      };
  }
}

type StateBlock = { icon: IconName; text: string };

/** Why there is nothing to trade; null if there are trades, or while loading. */
export function stateBlock(t: Translate, state: TradesScreenState): StateBlock | null {
  const lines = (...texts: string[]) => texts.join('\n');
  switch (state.phase) {
    case 'waiting':
      return {
        icon: 'hourglass-outline',
        text: lines(
          t('trades.screen.state.waiting'),
          t('trades.screen.state.mine', { count: state.shelf }),
        ),
      };
    case 'emptyShelf':
      return { icon: 'swap-horizontal', text: t('trades.screen.state.emptyShelf') };
    case 'noRepeats':
      return { icon: 'walk-outline', text: t('trades.screen.state.noSpares') };
    case 'early':
      return {
        icon: 'calendar-outline',
        text: lines(
          t('trades.screen.state.early'),
          ...(state.daysLeft === null
            ? []
            : [t('trades.screen.state.daysLeft', { count: state.daysLeft })]),
        ),
      };
    case 'guest':
      return {
        icon: 'person-circle-outline',
        text: lines(t('trades.screen.state.guestTitle'), t('trades.screen.state.guestBody')),
      };
    case 'device':
      return { icon: 'phone-portrait-outline', text: t('trades.screen.state.otherAccount') };
    case 'offline':
      return { icon: 'cloud-offline-outline', text: t('trades.screen.state.offline') };
    case 'error':
      return { icon: 'alert-circle-outline', text: t('trades.errors.generic') };
    case 'limit':
      return state.pairs.length > 0
        ? null
        : { icon: 'hourglass-outline', text: t('trades.errors.limit') };
    default:
      return null;
  }
}
