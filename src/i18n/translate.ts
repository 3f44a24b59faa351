import type { TextKey } from './textKeys';

/**
 * The lookup function that pure functions take as an argument. A key that ends in a server code may
 * have no text, so it needs a `defaultValue`. That overload is first, because the compiler's error
 * messages describe the last one.
 */
export type Translate = {
  (key: string, params: { defaultValue: string; [name: string]: unknown }): string;
  (key: TextKey): string;
  (key: TextKey, params: Record<string, unknown>): string;
};
