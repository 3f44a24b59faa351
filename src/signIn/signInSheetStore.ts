import { createPhoneStore } from '@/foundation/phoneStore';

type SignInSheetState = {
  /** Who asked for the sheet; null when nobody did. */
  source: string | null;
  close(): void;
};

export const useSignInSheet = createPhoneStore<SignInSheetState>()((set) => ({
  source: null,
  close: () => set({ source: null }),
}));

export const openSignInSheet = (source: string): void => useSignInSheet.setState({ source });
