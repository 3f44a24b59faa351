import { router } from 'expo-router';
import { createPlayerStore } from '@/api/stores/createPlayerStore';

/** Whether the screen of an invite's gift is on its way, or there. */
const useInviteGiftBoxState = createPlayerStore<{ busy: 'opening' | 'shown' | null }>({
  busy: null,
});
const { getState, setState } = useInviteGiftBoxState;

export const inviteGiftBoxBusy = (): boolean => getState().busy !== null;

/** Opens the next gift that an invite has brought. */
export function openInviteGiftBox(): void {
  if (inviteGiftBoxBusy()) return;
  setState({ busy: 'opening' });
  router.navigate('/invite-gift');
}

/** The screen is there, or gone. */
export const noteInviteGiftBoxShown = (shown: boolean): void =>
  setState({ busy: shown ? 'shown' : null });
