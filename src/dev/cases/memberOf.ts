/**
 * Returns a type guard that checks whether a text, such as a URL parameter, is one of these names.
 */
export const memberOf =
  <Name extends string>(names: readonly Name[]) =>
  (value: string | null | undefined): value is Name =>
    (names as readonly unknown[]).includes(value);
