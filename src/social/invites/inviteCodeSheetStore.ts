import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { CodeError } from './enteredCode';

type InviteCodeSheetState = {
  /** Identifies one opening; 0 while the sheet is closed. */
  openId: number;
  prefill: string | null;
  refusal: CodeError | null;
};

const closed: InviteCodeSheetState = { openId: 0, prefill: null, refusal: null };
export const useInviteCodeSheet = createPlayerStore(closed);

type What = { prefill?: string | null; refusal?: CodeError | null };

/** Opens the sheet for a friend's code over the current screen. */
export function openInviteCodeSheet({ prefill = null, refusal = null }: What = {}): void {
  if (useInviteCodeSheet.getState().openId > 0) return;
  useInviteCodeSheet.setState({ openId: Date.now(), prefill, refusal });
}

export const closeInviteCodeSheet = (): void => useInviteCodeSheet.setState(closed);
