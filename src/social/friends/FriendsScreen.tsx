import { memo, useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Friend } from '@/contract/gifts';
import { stackedRows } from '@/foundation/rowWindow';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { LongList } from '@/foundation/ui/LongList';
import { ProfileSettingsDivider, ProfileSettingsPlate } from '@/foundation/ui/ProfileSettingsPlate';
import { ProfileSettingsRow } from '@/foundation/ui/ProfileSettingsRow';
import { Screen } from '@/foundation/ui/Screen';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { Status } from '@/foundation/ui/Status';
import { radius, screenGutter, settingsRow, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { openInvite } from '../invites/openInviteActions';
import { LeavingRow } from '../LeavingRow';
import { LoadErrorPlate } from '../LoadErrorPlate';
import { useLeavingRows } from '../useLeavingRows';
import { openFriendSheet } from './friendSheetStore';
import { useFriends } from './friendsQuery';
import { mergeFriendRows } from './useTileNameFit';

const { emptyIcon, skeletonRows } = gifts.friends;
const nobody: Friend[] = [];

const openFriend = ({ id, name }: Friend) => openFriendSheet(id, { reply: false, name });

const keyOf = ({ id }: Friend) => id;
/** Every row but the first has a divider. */
const heightOf = (_: Friend, index: number) => settingsRow.height + (index > 0 ? stroke.hair : 0);

export function FriendsScreen() {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const { data, isError, refetch } = useFriends();
  // `data` is null if the server has friends disabled.
  const isReady = data !== undefined;
  const { shown, leaving, drop } = useLeavingRows(data?.friends ?? nobody, keyOf, mergeFriendRows);
  const fallback = t('invite.nameFallback');

  const places = useMemo(() => stackedRows(shown.map(heightOf)), [shown]);
  const drawRow = useCallback(
    (friend: Friend, index: number) => (
      <FriendRow
        friend={friend}
        label={friend.name || fallback}
        first={index === 0}
        last={index === shown.length - 1}
        leaving={leaving.has(friend.id)}
        onPress={openFriend}
        onGone={drop}
      />
    ),
    [fallback, shown.length, leaving, drop],
  );

  return (
    <Screen title={t('gifts.friends.title')}>
      {shown.length > 0 ? (
        <LongList
          items={shown}
          keyOf={keyOf}
          places={places}
          drawRow={drawRow}
          first={16}
          contentContainerStyle={[styles.list, { paddingBottom: bottom + space.xxl }]}
        />
      ) : (
        <View style={styles.list}>
          {!isReady && !isError && <Placeholders />}
          {!isReady && isError && (
            <LoadErrorPlate
              height={skeletonRows * settingsRow.height}
              onRetry={() => void refetch()}
            />
          )}
        </View>
      )}
      {isReady && shown.length === 0 && <NoFriends />}
    </Screen>
  );
}

/** Explains how to make friends, and offers an invite. */
function NoFriends() {
  const { t } = useTranslation();
  return (
    <>
      <Status kind="empty" text={t('gifts.friends.empty')}>
        <Icon name="people-outline" size={emptyIcon} color={colors.textMuted} />
      </Status>
      <ScreenFooter style={styles.footer}>
        <KeyButton label={t('gifts.friends.invite')} icon="gift" onPress={openInvite} />
      </ScreenFooter>
    </>
  );
}

const Placeholders = () => (
  <ProfileSettingsPlate>
    {Array.from({ length: skeletonRows }, (_, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: placeholders never move
      <View key={place}>
        {place > 0 && <ProfileSettingsDivider />}
        <View style={styles.placeholder}>
          <View style={styles.circle} />
          <View style={styles.bar} />
        </View>
      </View>
    ))}
  </ProfileSettingsPlate>
);

type FriendRowProps = {
  friend: Friend;
  label: string;
  first: boolean;
  last: boolean;
  leaving: boolean;
  onPress: (friend: Friend) => void;
  onGone: (friendId: string) => void;
};

/** One friend in the list. Together the rows look like one plate. */
const FriendRow = memo(function FriendRow(props: FriendRowProps) {
  const { friend, label, first, last, leaving, onPress, onGone } = props;
  return (
    <LeavingRow leaving={leaving} onGone={() => onGone(friend.id)}>
      <View style={[styles.plate, first && styles.first, last ? styles.last : styles.joined]}>
        {!first && <ProfileSettingsDivider />}
        <ProfileSettingsRow
          label={label}
          icon="person-outline"
          onPress={() => onPress(friend)}
          sign="chevron-forward"
        />
      </View>
    </LeavingRow>
  );
});

const styles = StyleSheet.create({
  list: { paddingHorizontal: screenGutter, paddingTop: space.sm },
  footer: { paddingHorizontal: screenGutter },
  placeholder: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: settingsRow.iconGap,
    height: settingsRow.height,
    paddingHorizontal: settingsRow.padX,
  },
  circle: {
    width: settingsRow.icon,
    height: settingsRow.icon,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  },
  bar: {
    width: '45%',
    height: type.body.fontSize,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  },
  plate: { overflow: 'hidden', backgroundColor: colors.surface },
  first: { borderTopLeftRadius: radius.lg, borderTopRightRadius: radius.lg },
  last: { borderBottomLeftRadius: radius.lg, borderBottomRightRadius: radius.lg },
  // Reaches under the next row: React Native's rounding may leave a gap of one pixel between them.
  joined: { paddingBottom: 1 },
});
