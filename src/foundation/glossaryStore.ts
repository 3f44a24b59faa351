import type { ParseKeys } from 'i18next';
import { create } from 'zustand';
import { registerTouchLayer } from '@/foundation/openLayers';

type TermOf<Key> = Key extends `glossary.${infer Term}.term` ? Term : never;
/** An entry of the glossary in `i18n`, such as "epoch". */
export type GlossaryTerm = TermOf<ParseKeys>;

type GlossaryState = {
  termKey: GlossaryTerm | null;
  open: (termKey: GlossaryTerm) => void;
  close: () => void;
  /** The visible screens and modals that can show the glossary sheet, topmost last. */
  hosts: readonly string[];
  enterHost: (host: string) => void;
  leaveHost: (host: string) => void;
};

/** The open glossary term. It closes when its screen or modal closes, or another one opens. */
export const useGlossary = create<GlossaryState>((set) => ({
  termKey: null,
  open: (termKey) => set({ termKey }),
  close: () => set({ termKey: null }),
  hosts: [],
  enterHost: (host) => set(({ hosts }) => ({ hosts: [...hosts, host], termKey: null })),
  leaveHost: (host) =>
    set(({ hosts, termKey }) => ({
      hosts: hosts.filter((other) => other !== host),
      termKey: hosts.at(-1) === host ? null : termKey,
    })),
}));

/**
 * For the back button of a modal that can show a term: closes the term first. Android sends the
 * button to the modal, not to the sheet inside it.
 */
export const closingTermFirst = (goBack: () => void) => (): void => {
  const { termKey, close } = useGlossary.getState();
  if (termKey === null) goBack();
  else close();
};

registerTouchLayer('glossary', () => useGlossary.getState().termKey !== null);
