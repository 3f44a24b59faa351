import { createPhoneStore } from '@/foundation/phoneStore';

type SignInSheetState = {
  /** The caller that opened the sheet; null while it is closed. */
  source: string | null;
  close(): void;
};

export const useSignInSheet = createPhoneStore<SignInSheetState>()((set) => ({
  source: null,
  close: () => set({ source: null }),
}));

export const openSignInSheet = (source: string): void => useSignInSheet.setState({ source });
