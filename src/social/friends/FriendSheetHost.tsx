import { router } from 'expo-router';
import { useMemo } from 'react';
import { GiftSheet } from '../giving/GiftSheet';
import { FriendSheet } from './FriendSheet';
import {
  closeFriendGift,
  closeFriendSheet,
  openFriendGift,
  useFriendSheetStore,
} from './friendSheetStore';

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
