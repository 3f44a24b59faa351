import { router } from 'expo-router';
import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { FriendNeed } from '@/contract/gifts';
import { useAnnouncement } from '@/foundation/announce';
import { autoDismissAfter } from '@/foundation/autoDismissAfter';
import { Heading } from '@/foundation/ui/Heading';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { useSheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { Text } from '@/foundation/ui/Text';
import { TextButton } from '@/foundation/ui/TextButton';
import { isAccount, useSession } from '@/session/sessionStore';
import { touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { classifyFriendError } from '../gifts/giftErrors';
import { GiftSheet } from '../giving/GiftSheet';
import { requestGiftSignIn } from '../signInActions';
import { useSheetTask } from '../useSheetTask';
import { FriendField } from './FriendField';
import {
  closeFriendGift,
  closeFriendSheet,
  openFriendGift,
  useFriendSheetStore,
} from './friendSheetStore';
import { forgetFriend, useFriendSheet, useRemoveFriend } from './friendsQuery';

const toPouch = () => router.navigate('/pouch');

/** The sheets for a friend and for a gift to a friend. They can be opened from any screen. */
export function FriendSheetHost() {
  const { sheet, gift } = useFriendSheetStore();
  const friend = useMemo(() => gift && { id: gift.friendId, name: gift.friendName }, [gift]);
  return (
    <>
      {sheet && (
        <FriendSheet
          {...sheet}
          onClose={closeFriendSheet}
          onPickNeed={({ cardId, genus }, { id, name }) =>
            openFriendGift({ cardId, name: genus.name, friendId: id, friendName: name })
          }
          onGiveOther={toPouch}
        />
      )}
      <GiftSheet
        cardId={gift?.cardId ?? null}
        name={gift?.name ?? ''}
        friend={friend}
        onClose={closeFriendGift}
      />
    </>
  );
}

type Props = {
  friendId: string;
  /** Offers to give a spare, but not to remove the friend. */
  reply: boolean;
  /** The friend's name, as the caller has it. */
  name: string | null;
  onClose: () => void;
  onPickNeed: (need: FriendNeed, friend: { id: string; name: string | null }) => void;
  onGiveOther: () => void;
};

/** One friend, and the spares that the player could give. */
export const FriendSheet = (props: Props) => <FriendSheetBody key={props.friendId} {...props} />;

function FriendSheetBody({ friendId, reply, name, onClose, onPickNeed, onGiveOther }: Props) {
  const { t } = useTranslation();
  const guard = useSheetScrollGuard();
  const { data: friend, error, isFetching, refetch } = useFriendSheet(friendId);
  const task = useSheetTask(onClose);
  const { finish } = task;
  const mayGive = useSession(isAccount);

  const failure = isFetching || !error ? null : classifyFriendError(error);
  const isOver = failure === 'notFound' || failure === 'soon';
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when `isOver` changes
  useEffect(() => {
    if (isOver) finish();
  }, [isOver]);

  const known = friend?.name || name;
  const title = known || t('invite.nameFallback');
  const pick = (need: FriendNeed) => {
    const { cardId } = need;
    finish(() =>
      mayGive
        ? onPickNeed(need, { id: friendId, name: known ?? null })
        : requestGiftSignIn({ cardId }),
    );
  };
  return (
    <SheetModal {...task.sheet} title={title} ownTitle logName="friend" scrollGuard={guard}>
      {() => (
        <>
          <Heading style={styles.title} fit={{ lines: 1 }}>
            {known || friend ? title : ''}
          </Heading>
          <Text style={styles.subtitle} numberOfLines={1}>
            {t('gifts.friend.subtitle')}
          </Text>
          <FriendField
            needs={friend?.needs ?? null}
            name={title}
            failed={!friend && failure === 'offline'}
            guard={guard}
            onRetry={() => void refetch()}
            onPick={pick}
          />
          <View style={styles.foot}>
            {!reply && <RemoveKey friendId={friendId} task={task} />}
            {reply && friend?.canGiftOther && (
              <TextButton label={t('gifts.friend.giveOther')} onPress={() => finish(onGiveOther)} />
            )}
          </View>
        </>
      )}
    </SheetModal>
  );
}

type RemoveKeyProps = { friendId: string; task: ReturnType<typeof useSheetTask<'main'>> };

/** Removes the friend on the second press, if it follows soon enough. */
function RemoveKey({ friendId, task }: RemoveKeyProps) {
  const { t } = useTranslation();
  const remove = useRemoveFriend();
  const [isArmed, setArmed] = useState(false);
  useEffect(() => {
    if (!isArmed) return;
    const disarm = () => setArmed(false);
    return autoDismissAfter(gifts.friend.confirmMs, disarm, { offer: true }) ?? undefined;
  }, [isArmed]);
  const run = async () => {
    if (!task.start('main')) return;
    const close = () => task.finish(() => forgetFriend(friendId));
    try {
      await remove.mutateAsync(friendId);
      close();
    } catch (error) {
      if (classifyFriendError(error) === 'notFound') return close();
      task.end();
      setArmed(false);
    }
  };
  const isSending = task.sending !== null;
  const confirms = isArmed || isSending;
  const confirm = t('gifts.friend.removeConfirm');
  useAnnouncement(confirms ? confirm : null);
  return (
    <TextButton
      label={confirms ? confirm : t('gifts.friend.remove')}
      strong={confirms}
      disabled={isSending}
      onPress={() => (isArmed ? void run() : setArmed(true))}
    />
  );
}

const styles = StyleSheet.create({
  title: { ...type.title, color: colors.text },
  subtitle: { ...type.caption, color: colors.textMuted },
  foot: { height: touchMin, justifyContent: 'center' },
});
