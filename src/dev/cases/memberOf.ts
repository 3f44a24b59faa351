/** Tells whether a text, such as one of an address, names one of these cases. */
export const memberOf =
  <Name extends string>(names: readonly Name[]) =>
  (value: string | null | undefined): value is Name =>
    (names as readonly unknown[]).includes(value);
