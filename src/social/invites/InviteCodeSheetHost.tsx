import { useEffect } from 'react';
import { useMapPrompt } from '@/coach/mapPromptQueueStore';
import { formatInviteCode } from '../codeKinds';
import { InviteCodeSheet } from './InviteCodeSheet';
import { openInviteCodeSheet, useInviteCodeSheet } from './inviteCodeSheetStore';
import { dismissInviteRefusal, useInviteRefusal } from './inviteStore';

/**
 * Renders the code sheet over any screen. If a code was rejected in the background, the sheet opens
 * once nothing else covers the map.
 */
export function InviteCodeSheetHost() {
  const openId = useInviteCodeSheet((sheet) => sheet.openId);
  const refusal = useInviteRefusal();
  const hasTurn = useMapPrompt('code', refusal !== null && openId === 0);
  useEffect(() => {
    if (!hasTurn || !refusal) return;
    openInviteCodeSheet({ prefill: formatInviteCode(refusal.code), refusal: refusal.reason });
    dismissInviteRefusal();
  }, [hasTurn, refusal]);
  return openId > 0 && <InviteCodeSheet key={openId} />;
}
