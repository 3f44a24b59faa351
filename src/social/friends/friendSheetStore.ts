import { router } from 'expo-router';
import { createPlayerStore } from '@/api/stores/createPlayerStore';

export type FriendSheetRequest = {
  friendId: string;
  /** Offers to give something, and not to end the friendship. */
  reply: boolean;
  /** As whoever opens the sheet knows it; shown until the server has answered. */
  name: string | null;
};

/** The spares of one creature, to give one of them to this friend. */
export type FriendGiftRequest = {
  cardId: string;
  /** The creature's. */
  name: string;
  friendId: string;
  friendName: string | null;
};

/** One of the two is open at most. */
export type FriendSheetState = {
  sheet: FriendSheetRequest | null;
  gift: FriendGiftRequest | null;
};

export const useFriendSheetStore = createPlayerStore<FriendSheetState>({ sheet: null, gift: null });
const { setState } = useFriendSheetStore;

export const openFriendSheet = (
  friendId: string,
  { reply = false, name = null }: Partial<Omit<FriendSheetRequest, 'friendId'>> = {},
) => setState({ sheet: { friendId, reply, name }, gift: null });
export const closeFriendSheet = () => setState({ sheet: null });

export const openFriendGift = (gift: FriendGiftRequest) => setState({ sheet: null, gift });
export const closeFriendGift = () => setState({ gift: null });

export const openFriendsScreen = () => router.navigate('/friends');
