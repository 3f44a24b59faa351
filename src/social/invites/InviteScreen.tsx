import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useInvite, useMarkInviteSeen } from '@/api/inviteQuery';
import { albumName } from '@/cards/albumNames';
import type { AlbumReport } from '@/contract/album';
import type { InviteAnswer } from '@/contract/invites';
import type { Look, LooksAnswer } from '@/contract/looks';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Screen } from '@/foundation/ui/Screen';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { logWalk } from '@/foundation/walkLog';
import type { Translate } from '@/i18n/translate';
import { share } from '@/platform/share/share';
import { useCatalogWhileLoading } from '@/scanner/looksQuery';
import { useSession } from '@/session/sessionStore';
import { eventScreen, screenGutter, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { invite as sizes } from '@/tokens/screens';
import { usePassiveMe } from '../gifts/giftsQuery';
import { CodePlate, type CodePlateState } from './CodePlate';
import { JoinedRow, PairColumn } from './InviteParts';
import { askForInvite } from './openInviteActions';

/** Guests have no invite. A link to this screen asks them to sign in, over the map. */
export function InviteScreen() {
  const [isGuest] = useState(() => useSession.getState().accountKind === 'guest');
  useEffect(() => {
    if (isGuest) askForInvite();
  }, [isGuest]);
  return isGuest ? <DismissToMap /> : <OwnInvite />;
}

/** The player's own invite code, and the rewards for both sides. */
function OwnInvite() {
  const { t } = useTranslation();
  const { data: invite, isError, refetch } = useInvite();
  useNewsSeen(invite?.hasNew === true);
  const plate: CodePlateState = invite
    ? { kind: 'ready', display: invite.codeDisplay }
    : isError
      ? { kind: 'offline', retry: () => void refetch() }
      : { kind: 'loading' };
  return (
    <Screen title={t('invite.screen.title')}>
      <FadingScroll contentContainerStyle={styles.page}>
        <Pair invite={invite} />
        <CodePlate state={plate} />
        <JoinedRow count={invite?.friendsCount ?? 0} />
      </FadingScroll>
      <Footer invite={invite} />
    </Screen>
  );
}

/** Once per visit. */
function useNewsSeen(hasNew: boolean): void {
  const { mutate: markSeen } = useMarkInviteSeen();
  const told = useRef(false);
  useEffect(() => {
    if (!hasNew || told.current) return;
    told.current = true;
    markSeen();
  }, [hasNew, markSeen]);
}

type InviteProps = { invite: InviteAnswer | undefined };

/** The rewards for each side. */
function Pair({ invite }: InviteProps) {
  const { t } = useTranslation();
  const catalog = useCatalogWhileLoading(!invite);
  const friend = invite?.pair.friend ?? catalogGift(catalog, 'inviteFriend');
  const host = invite?.pair.host ?? catalogGift(catalog, 'inviteHost');
  const owned = host?.owned === true;
  const forHost = t(owned ? 'invite.screen.pairOwned' : 'invite.screen.pairHost');
  const forFriend = t('invite.screen.pairFriend');
  return (
    <View style={styles.pair}>
      <PairColumn look={friend} cond={forFriend} a11y={forFriend} />
      <PairColumn
        look={owned ? host : null}
        cond={forHost}
        a11y={owned ? forHost : `${forHost}. ${t('invite.screen.pairLocked')}`}
      />
    </View>
  );
}

function Footer({ invite }: InviteProps) {
  const { t } = useTranslation();
  const share = useShareInvite();
  const height = 2 * lineHeight.caption * useFontScale();
  const name = invite?.name || t('invite.nameFallback');
  return (
    <ScreenFooter style={styles.footer}>
      <KeyButton
        label={t('invite.screen.shareButton')}
        icon="share-social"
        disabled={!invite}
        onPress={() => invite && void share(invite)}
      />
      <Text style={[styles.sees, { height }]} numberOfLines={2}>
        {invite && t('invite.screen.friendSees', { name })}
      </Text>
    </ScreenFooter>
  );
}

/**
 * Finds the look that an invite gives to one side. The catalog can mark it by either form of its
 * condition.
 */
const catalogGift = (
  catalog: LooksAnswer | undefined,
  giftId: 'inviteFriend' | 'inviteHost',
): Look | null =>
  catalog?.looks.find(
    ({ condition }) =>
      condition.kind === giftId || (condition.kind === 'gift' && condition.giftId === giftId),
  ) ?? null;

/** Opens the share dialog with the player's invite. Resolves to true if it was shared. */
function useShareInvite(): (invite: InviteAnswer) => Promise<boolean> {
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

/** The message that a friend receives. Mentions the player's album if it is not empty. */
function buildInviteShareText(
  t: Translate,
  { link, codeDisplay: code }: Pick<InviteAnswer, 'link' | 'codeDisplay'>,
  album: Pick<AlbumReport, 'x' | 'y' | 'intervalKey' | 'envFilter'> | null | undefined,
): string {
  if (!album || album.x <= 0 || album.y <= 0) return t('invite.share.plain', { link, code });
  const { x: owned, y: total, intervalKey, envFilter } = album;
  return t('invite.share.withAlbum', {
    link,
    code,
    owned,
    total,
    album: albumName(t, intervalKey, envFilter),
  });
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: screenGutter, paddingBottom: eventScreen.minFooterGap },
  pair: {
    flexDirection: 'row',
    gap: sizes.pair.gap,
    marginTop: sizes.pairTop,
    marginBottom: sizes.blockGap,
  },
  footer: { paddingHorizontal: screenGutter, gap: space.sm },
  sees: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});
