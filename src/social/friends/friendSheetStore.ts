import { router } from 'expo-router';
import { createPlayerStore } from '@/api/stores/createPlayerStore';

type FriendSheetRequest = {
  friendId: string;
  /** Offers to give a spare, but not to remove the friend. */
  reply: boolean;
  /** The friend's name, as the caller has it. Shown until the server's response arrives. */
  name: string | null;
};

/** Opens the spares of one creature, to give one to this friend. */
type FriendGiftRequest = {
  cardId: string;
  /** The creature's name. */
  name: string;
  friendId: string;
  friendName: string | null;
};

/** At most one of the two is open. */
type FriendSheetState = {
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
