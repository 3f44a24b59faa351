import { useTranslation } from 'react-i18next';
import type { InviteAnswer } from '@/contract/invites';
import { logWalk } from '@/foundation/walkLog';
import { share } from '@/platform/share/share';
import { usePassiveMe } from '../gifts/giftsQuery';
import { buildInviteShareText } from './inviteShareText';

/** Opens the share dialog with the player's invite. Resolves to true if it was shared. */
export function useShareInvite(): (invite: InviteAnswer) => Promise<boolean> {
  const { t } = useTranslation();
  const album = usePassiveMe()?.album;
  return async (invite) => {
    try {
      const title = t('invite.share.chooserTitle');
      return await share.text(buildInviteShareText(t, invite, album), { title });
    } catch (error) {
      logWalk('invite', `share failed: ${String(error).slice(0, 80)}`);
      return false;
    }
  };
}
