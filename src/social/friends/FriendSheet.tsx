import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { FriendNeed } from '@/contract/gifts';
import { useAnnouncement } from '@/foundation/announce';
import { Heading } from '@/foundation/ui/Heading';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { useSheetScrollGuard } from '@/foundation/ui/sheetScrollGuard';
import { Text } from '@/foundation/ui/Text';
import { TextButton } from '@/foundation/ui/TextButton';
import { useTimeout } from '@/foundation/useTimeout';
import { isAccount, useSession } from '@/session/sessionStore';
import { fit, touchMin } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { gifts } from '@/tokens/screens';
import { classifyFriendError } from '../gifts/giftErrors';
import { requestGiftSignIn } from '../gifts/giftSignInActions';
import { useCloseThen } from '../useCloseThen';
import { FriendField } from './FriendField';
import { useFriendSheet, useRemoveFriend } from './friendsQuery';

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
  const { done, finish, onDismiss } = useCloseThen(onClose);
  const removal = useRemoval(friendId, finish);
  const mayGive = useSession(isAccount);

  const failure = friend || isFetching || !error ? null : classifyFriendError(error);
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
    <SheetModal
      visible
      title={title}
      ownTitle
      logName="friend"
      scrollGuard={guard}
      locked={removal.isRunning}
      done={done}
      onDismiss={onDismiss}
    >
      {() => (
        <>
          <Heading style={styles.title} fit={{ minScale: fit.minScale.text }}>
            {known || friend ? title : ''}
          </Heading>
          <Text style={styles.subtitle} numberOfLines={1}>
            {t('gifts.friend.subtitle')}
          </Text>
          <FriendField
            needs={friend?.needs ?? null}
            name={title}
            failed={failure === 'offline'}
            guard={guard}
            onRetry={() => void refetch()}
            onPick={pick}
          />
          <View style={styles.foot}>
            {!reply && <RemoveKey removal={removal} />}
            {reply && friend?.canGiftOther && (
              <TextButton label={t('gifts.friend.giveOther')} onPress={() => finish(onGiveOther)} />
            )}
          </View>
        </>
      )}
    </SheetModal>
  );
}

/** Removes the friend on the second press, if it follows soon enough. */
function useRemoval(friendId: string, onRemoved: () => void) {
  const remove = useRemoveFriend();
  const isRunning = useRef(false);
  const [phase, setPhase] = useState<'idle' | 'armed' | 'running'>('idle');
  useTimeout(() => setPhase('idle'), phase === 'armed' ? gifts.friend.confirmMs : null);

  const run = async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    setPhase('running');
    try {
      await remove.mutateAsync(friendId);
      onRemoved();
    } catch (error) {
      if (classifyFriendError(error) === 'notFound') return onRemoved();
      isRunning.current = false;
      setPhase('idle');
    }
  };
  return {
    phase,
    isRunning: phase === 'running',
    press: () => (phase === 'idle' ? setPhase('armed') : void run()),
  };
}

function RemoveKey({ removal }: { removal: ReturnType<typeof useRemoval> }) {
  const { t } = useTranslation();
  const isArmed = removal.phase !== 'idle';
  const confirm = t('gifts.friend.removeConfirm');
  useAnnouncement(isArmed ? confirm : null);
  return (
    <TextButton
      label={isArmed ? confirm : t('gifts.friend.remove')}
      strong={isArmed}
      disabled={removal.isRunning}
      onPress={removal.press}
    />
  );
}

const styles = StyleSheet.create({
  title: { ...type.title, color: colors.text },
  subtitle: { ...type.caption, color: colors.textMuted },
  foot: { height: touchMin, justifyContent: 'center' },
});
