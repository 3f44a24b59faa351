import { useEffect } from 'react';
import { useMapTurn } from '@/coach/mapTurnsStore';
import { formatInviteCode } from '../codeKinds';
import { InviteCodeSheet } from './InviteCodeSheet';
import { openInviteCodeSheet, useInviteCodeSheet } from './inviteCodeSheetStore';
import { dismissInviteRefusal, useInviteRefusal } from './inviteStore';

/**
 * Shows the sheet for friends' codes wherever it is asked for. A code that was refused while nobody was looking
 * is told of once the map has nothing else to say.
 */
export function InviteCodeSheetHost() {
  const openId = useInviteCodeSheet((sheet) => sheet.openId);
  const refusal = useInviteRefusal();
  const hasTurn = useMapTurn('code', refusal !== null && openId === 0);
  useEffect(() => {
    if (!hasTurn || !refusal) return;
    openInviteCodeSheet({ prefill: formatInviteCode(refusal.code), refusal: refusal.reason });
    dismissInviteRefusal();
  }, [hasTurn, refusal]);
  return openId > 0 && <InviteCodeSheet key={openId} />;
}
