/** The lookup as rules take it. A key without a text comes back as itself, or as `defaultValue`. */
export type Translate = {
  (key: string): string;
  (key: string, params: Record<string, unknown>): string;
};
