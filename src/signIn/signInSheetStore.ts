import { create } from 'zustand';

type SignInSheetState = {
  /** Who asked for the sheet; null when nobody did. */
  source: string | null;
  close(): void;
};

export const useSignInSheet = create<SignInSheetState>()((set) => ({
  source: null,
  close: () => set({ source: null }),
}));

export const openSignInSheet = (source: string): void => useSignInSheet.setState({ source });
