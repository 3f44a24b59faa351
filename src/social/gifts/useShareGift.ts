import type { SentGift } from '@/contract/gifts';
import { logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { share } from '@/platform/share/share';
import { useOwnGameName } from './giftsQuery';

/** Opens the share dialog with a gift's link. Resolves to true if the link was shared. */
export function useShareGift(): (gift: Pick<SentGift, 'link'>) => Promise<boolean> {
  const name = useOwnGameName();
  return async ({ link }) => {
    if (!link) return false;
    const message = name
      ? i18n.t('gifts.shareText', { name, link })
      : i18n.t('gifts.shareTextNoName', { link });
    try {
      return await share.text(message);
    } catch (error) {
      logWalk('gifts', `share failed: ${String(error).slice(0, 80)}`);
      return false;
    }
  };
}
