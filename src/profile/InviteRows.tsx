import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { MeInvite } from '@/contract/invites';
import { ProfileSettingsDivider } from '@/foundation/ui/ProfileSettingsPlate';
import { ProfileSettingsRow, RowSign } from '@/foundation/ui/ProfileSettingsRow';
import { openInviteCodeSheet } from '@/social/invites/inviteCodeSheetStore';
import { openInvite } from '@/social/invites/openInviteActions';
import { useMeInvite } from '@/social/invites/useMeInvite';

/**
 * The player's own invite, and the input for a friend's code. Hidden while the server has invites
 * disabled.
 */
export function InviteRows() {
  const invite = useMeInvite();
  return (
    invite && (
      <>
        <InviteRow hasNew={invite.hasNew} />
        <CodeRow invite={invite} />
      </>
    )
  );
}

function InviteRow({ hasNew }: { hasNew: boolean }) {
  const { t } = useTranslation();
  return (
    <>
      <ProfileSettingsRow
        icon="gift-outline"
        label={t('invite.profile.row')}
        tag={hasNew ? t('looks.newTag') : undefined}
        onPress={openInvite}
      >
        <RowSign name="chevron-forward" />
      </ProfileSettingsRow>
      <ProfileSettingsDivider />
    </>
  );
}

/**
 * Shown while a code may be entered. After a code was accepted, a checkmark stays until the player
 * leaves the tab.
 */
function CodeRow({ invite }: { invite: MeInvite }) {
  const { t } = useTranslation();
  const inView = useIsFocused();
  const { open } = invite.redeem;
  const [seenOpen, setSeenOpen] = useState(false);
  useEffect(() => {
    if (!inView) setSeenOpen(false);
    else if (open) setSeenOpen(true);
  }, [inView, open]);
  const isTaken = !open && seenOpen && invite.invitedBy !== null;
  if (!open && !isTaken) return null;
  return (
    <>
      <ProfileSettingsRow
        icon="key-outline"
        label={t('invite.profile.codeRow')}
        onPress={open ? () => openInviteCodeSheet() : undefined}
      >
        <RowSign name={open ? 'chevron-forward' : 'checkmark-circle'} />
      </ProfileSettingsRow>
      <ProfileSettingsDivider />
    </>
  );
}
