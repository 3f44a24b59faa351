import { create } from 'zustand';
import type { AuthAnswer } from '@/contract/account';
import type { Look } from '@/contract/looks';
import { onPlayerChange, useSession } from '@/session/sessionStore';

/** The result of the last sign-in, until the screens about it have closed. */
export type SignInOutcome = {
  /** Set if an existing account has received the guest's progress. */
  merged: NonNullable<AuthAnswer['merged']> | null;
  fromGuest: boolean;
  looksGained: Look[];
  /** The sign-in was required by an action. */
  viaNeed: boolean;
};

type SignInOutcomeState = {
  outcome: SignInOutcome | null;
  setOutcome(outcome: SignInOutcome): void;
  clearOutcome(): void;
};

export const useSignInOutcome = create<SignInOutcomeState>()((set) => ({
  outcome: null,
  setOutcome: (outcome) => set({ outcome }),
  clearOutcome: () => set({ outcome: null }),
}));

onPlayerChange(() => {
  if (!useSession.getState().accessToken) useSignInOutcome.getState().clearOutcome();
});

/** The name of the look that the player received for signing in. */
export const giftLookName = (outcome: SignInOutcome): string | null =>
  outcome.looksGained[0]?.name?.trim() || null;
