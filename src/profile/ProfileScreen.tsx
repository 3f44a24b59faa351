import { useFocusEffect, useIsFocused, useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useMeAnew } from '@/api/meQuery';
import { profileNameOf } from '@/api/playerName';
import type { MeUser } from '@/contract/account';
import { useAnnouncement } from '@/foundation/announce';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { ErrorBoundaryPerChild } from '@/foundation/ui/ErrorBoundaryPerChild';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import { Screen } from '@/foundation/ui/Screen';
import { Text } from '@/foundation/ui/Text';
import { useLang } from '@/i18n/localeStore';
import { ActivityLogPanel } from '@/journal/ActivityLogPanel';
import { useActivityLogStore } from '@/journal/activityLogStore';
import { useNotificationPermission } from '@/notifications/useNotificationPermission';
import { device } from '@/platform/device/device';
import { useSession } from '@/session/sessionStore';
import { useFriends } from '@/social/friends/friendsQuery';
import { screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';
import { AboutSection } from './AboutSection';
import { ProfileAccountPlate, ProfileGuestAlbumPlate } from './AccountPlates';
import { DeleteAccountSection } from './DeleteAccountSection';
import { EngineeringSection } from './EngineeringSection';
import { GameNameSheet } from './GameNameSheet';
import { useMarkGameNameRenamedSeen } from './gameNameQuery';
import { InstrumentSection } from './InstrumentSection';
import { ProfileEntryTiles } from './ProfileEntryTiles';
import { ProfileLevelRow } from './ProfileLevelRow';
import { ProfileNameHeader } from './ProfileNameHeader';
import { ProfileStatsRow } from './ProfileStatsRow';

import { SettingsSection } from './SettingsSection';

/** The profile tab: the player's name, statistics and settings. */
export function ProfileScreen() {
  const insets = useSafeAreaInsets();
  const router = useRouter();
  const kind = useSession((session) => session.accountKind);
  const openLog = useActivityLogStore((log) => log.setPanelOpen);
  const { data: me, isError, refetch } = useMeAnew();
  const notifications = useNotificationPermission();
  useFocusEffect(notifications.refresh);

  return (
    <Screen>
      <FadingScroll
        {...useDeadDragDiag('profile')}
        barPx={insets.top}
        contentContainerStyle={[styles.page, { paddingTop: insets.top + profileScreen.top }]}
      >
        <ErrorBoundaryPerChild>
          <View style={styles.player}>
            <ErrorBoundaryPerChild>
              <PlayerName user={me?.user ?? null} />
              <ProfileLevelRow />
              <ProfileEntryTiles
                onOpenLooks={() => router.navigate('/looks')}
                onOpenBadges={() => router.navigate('/badges')}
                onOpenJournal={() => openLog(true)}
              />
              <ProfileStatsRow
                found={me?.progress.collection ?? null}
                failed={!me && isError}
                onRetry={() => void refetch()}
              />
            </ErrorBoundaryPerChild>
          </View>
          {kind === 'guest' && <ProfileGuestAlbumPlate />}
          <SettingsSection notifications={notifications} />
          <AboutSection />
          <InstrumentSection />
          {kind !== 'guest' && <ProfileAccountPlate email={me?.user.email?.trim() || null} />}
          {me?.admin && (
            <EngineeringSection
              admin={me.admin}
              userId={me.user.id}
              requestNotifications={notifications.request}
            />
          )}
          <DeleteAccountSection />
          <Footer userId={me?.user.id ?? null} />
        </ErrorBoundaryPerChild>
      </FadingScroll>
      <ActivityLogPanel showFab={false} />
    </Screen>
  );
}

function PlayerName({ user }: { user: MeUser | null }) {
  const { t } = useTranslation();
  const lang = useLang();
  const [choosing, setChoosing] = useState(false);
  const notice = useRenamedNotice(user?.gameName?.renamedNotice === true);
  const fallback = t('profile.hero.nameFallback');
  const name = user && profileNameOf(user, lang, fallback);
  const meetsOthers = Boolean(useFriends().data && user?.gameName);
  const about = meetsOthers ? t('profile.gameName.visibleToOthers') : '';
  const renamed = notice.isShown ? t('profile.gameName.renamed') : null;
  useAnnouncement(renamed);
  return (
    <View style={styles.name}>
      <ProfileNameHeader
        name={name}
        caption={renamed ?? about}
        onPress={user?.gameName ? () => setChoosing(true) : null}
      />
      <GameNameSheet
        visible={choosing}
        currentName={name ?? fallback}
        onChosen={() => {
          notice.end();
          setChoosing(false);
        }}
        onClose={() => setChoosing(false)}
      />
    </View>
  );
}

/** Shows once that the game has changed the player's name, until the player leaves the tab. */
function useRenamedNotice(due: boolean) {
  const isInFront = useIsFocused();
  const [isShown, setShown] = useState(false);
  const { mutate: markSeen } = useMarkGameNameRenamedSeen();
  useEffect(() => {
    if (!isInFront) setShown(false);
    else if (due) {
      setShown(true);
      markSeen();
    }
  }, [isInFront, due, markSeen]);
  return { isShown, end: () => setShown(false) };
}

const build = buildLabel(device.appVersion, device.buildNumber);

/** The player's id and the app version, which support asks for. */
function Footer({ userId }: { userId: string | null }) {
  const { t } = useTranslation();
  const id = userId && shortOperatorId(userId);
  return (
    <View style={styles.footer}>
      {build && (
        <Text style={styles.small} selectable>
          {build}
        </Text>
      )}
      <Text style={styles.small} selectable>
        {id && t('profile.operatorId', { id })}
      </Text>
    </View>
  );
}

/** Version and build number, for the end of the profile. */
function buildLabel(version: string | null, build: string | null): string | null {
  if (!version) return null;
  return build ? `v${version} (${build})` : `v${version}`;
}

/** A short form of the player's id for support requests. */
function shortOperatorId(userId: string): string | null {
  const id = userId.replace(/[^0-9a-z]/gi, '').toUpperCase();
  if (id.length < 8) return id || null;
  return `${id.slice(0, 4)}-${id.slice(4, 8)}`;
}

const styles = StyleSheet.create({
  page: {
    paddingHorizontal: screenGutter,
    paddingBottom: space.lg,
    gap: profileScreen.sectionGap,
  },
  player: { gap: profileScreen.blockGap },
  name: { marginBottom: profileScreen.heroGap - profileScreen.blockGap },
  footer: { alignItems: 'center', marginTop: profileScreen.footerGap - profileScreen.sectionGap },
  small: { ...type.caption, color: colors.textDim },
});
