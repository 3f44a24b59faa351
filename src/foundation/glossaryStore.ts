import type { ParseKeys } from 'i18next';
import { create } from 'zustand';
import { nameLayer } from '@/foundation/openLayers';

type TermOf<Key> = Key extends `glossary.${infer Term}.term` ? Term : never;
/** An entry of the dictionaries' glossary, such as "epoch". */
export type GlossaryTerm = TermOf<ParseKeys>;

type GlossaryState = {
  /** The open term. */
  termKey: GlossaryTerm | null;
  open: (termKey: GlossaryTerm) => void;
  close: () => void;
  /** The screens and windows in view that can show the sheet, the topmost last. */
  hosts: readonly string[];
  enterHost: (host: string) => void;
  leaveHost: (host: string) => void;
};

/** One term is open at a time, on whatever screen is in front; none outlives its screen. */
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

nameLayer('glossary', () => useGlossary.getState().termKey !== null);
