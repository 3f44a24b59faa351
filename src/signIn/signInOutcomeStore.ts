import { create } from 'zustand';
import type { AuthAnswer } from '@/contract/account';
import type { Look } from '@/contract/looks';
import { onPlayerChange, useSession } from '@/session/sessionStore';

/** How the last sign-in went, kept until the screens that follow it are done. */
export type SignInOutcome = {
  /** The guest's progress went into an account that existed. */
  merged: NonNullable<AuthAnswer['merged']> | null;
  fromGuest: boolean;
  looksGained: Look[];
  /** Asked for by an action that needs an account. */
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

/** The name of the look that the sign-in gave. */
export const giftLookName = (outcome: SignInOutcome): string | null =>
  outcome.looksGained[0]?.name?.trim() || null;
