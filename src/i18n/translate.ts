import type { TextKey } from './textKeys';

/**
 * The lookup as rules take it. A key made of a code from outside may have no text: it names a default. That form
 * comes first, since the compiler tells of the last one why a call does not fit.
 */
export type Translate = {
  (key: string, params: { defaultValue: string; [name: string]: unknown }): string;
  (key: TextKey): string;
  (key: TextKey, params: Record<string, unknown>): string;
};
