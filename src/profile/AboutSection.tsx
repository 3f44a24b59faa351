import { useRouter } from 'expo-router';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FadeIn } from '@/foundation/ui/FadeIn';
import {
  ProfileSectionTitle,
  ProfileSettingsDivider,
  ProfileSettingsPlate,
} from '@/foundation/ui/ProfileSettingsPlate';
import { ProfileSettingsRow, RowSign } from '@/foundation/ui/ProfileSettingsRow';
import { ScreenModal } from '@/foundation/ui/ScreenModal';
import { OnboardingFlow } from '@/guidance/onboarding/OnboardingFlow';
import { openFriendsScreen } from '@/social/friends/friendSheetStore';
import { useFriends } from '@/social/friends/friendsQuery';
import { useOnboardingInvite } from '@/social/invites/useOnboardingInvite';
import { InviteRows } from './InviteRows';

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
        >
          <RowSign name="chevron-forward" />
        </ProfileSettingsRow>
        <ProfileSettingsDivider />
        <ProfileSettingsRow
          icon="library-outline"
          label={t('profile.dataSources')}
          onPress={() => router.navigate('/data-sources')}
        >
          <RowSign name="chevron-forward" />
        </ProfileSettingsRow>
      </ProfileSettingsPlate>
      <ScreenModal visible={replaying} title={title} onBack={close}>
        <FadeIn style={styles.replay}>
          <Replay
            onDone={() => {
              close();
              router.navigate('/');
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
      >
        <RowSign name="chevron-forward" />
      </ProfileSettingsRow>
      <ProfileSettingsDivider />
    </>
  );
}

const Replay = ({ onDone }: { onDone: () => void }) => (
  <OnboardingFlow mode="replay" invite={useOnboardingInvite('replay')} onDone={onDone} />
);

const styles = StyleSheet.create({ replay: { flex: 1 } });
