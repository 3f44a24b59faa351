import { useIsFocused, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { MeInvite } from '@/contract/invites';
import { openTab } from '@/foundation/openTab';
import { FadeIn } from '@/foundation/ui/FadeIn';
import {
  ProfileSectionTitle,
  ProfileSettingsDivider,
  ProfileSettingsPlate,
} from '@/foundation/ui/ProfileSettingsPlate';
import { ProfileSettingsRow } from '@/foundation/ui/ProfileSettingsRow';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { OnboardingFlow } from '@/guidance/onboarding/OnboardingFlow';
import { openFriendsScreen } from '@/social/friends/friendSheetStore';
import { useFriends } from '@/social/friends/friendsQuery';
import { openInviteCodeSheet } from '@/social/invites/inviteCodeSheetStore';
import { openInvite } from '@/social/invites/openInviteActions';
import { useMeInvite, useOnboardingInvite } from '@/social/invites/useMeInvite';

export function AboutSection() {
  const { t } = useTranslation();
  const router = useRouter();
  const [replaying, setReplaying] = useState(false);
  const title = t('profile.howItWorks');
  const close = () => setReplaying(false);
  return (
    <View>
      <ProfileSectionTitle label={t('profile.aboutSection')} />
      <ProfileSettingsPlate>
        <InviteRows />
        <FriendsRow />
        <ProfileSettingsRow
          icon="help-circle-outline"
          label={title}
          onPress={() => setReplaying(true)}
          sign="chevron-forward"
        />
        <ProfileSettingsDivider />
        <ProfileSettingsRow
          icon="library-outline"
          label={t('profile.dataSources')}
          onPress={() => router.navigate('/data-sources')}
          sign="chevron-forward"
        />
      </ProfileSettingsPlate>
      <ScreenModal visible={replaying} title={title} onBack={close}>
        <FadeIn style={styles.replay}>
          <Replay
            onDone={() => {
              close();
              openTab('/');
            }}
          />
        </FadeIn>
      </ScreenModal>
    </View>
  );
}

/** Hidden while the server has friends disabled. */
function FriendsRow() {
  const { t } = useTranslation();
  if (useFriends().data === null) return null;
  return (
    <>
      <ProfileSettingsRow
        icon="people-outline"
        label={t('gifts.friends.row')}
        onPress={openFriendsScreen}
        sign="chevron-forward"
      />
      <ProfileSettingsDivider />
    </>
  );
}

const Replay = ({ onDone }: { onDone: () => void }) => (
  <OnboardingFlow mode="replay" invite={useOnboardingInvite('replay')} onDone={onDone} />
);

/**
 * The player's own invite, and the input for a friend's code. Hidden while the server has invites
 * disabled.
 */
function InviteRows() {
  const { t } = useTranslation();
  const invite = useMeInvite();
  if (!invite) return null;
  return (
    <>
      <ProfileSettingsRow
        icon="gift-outline"
        label={t('invite.profile.row')}
        tag={invite.hasNew ? t('looks.newTag') : undefined}
        onPress={openInvite}
        sign="chevron-forward"
      />
      <ProfileSettingsDivider />
      <CodeRow invite={invite} />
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
        sign={open ? 'chevron-forward' : 'checkmark-circle'}
      />
      <ProfileSettingsDivider />
    </>
  );
}

const styles = StyleSheet.create({
  replay: { flex: 1 },
});
