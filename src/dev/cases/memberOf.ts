/**
 * Returns a type guard that checks whether a text, such as a URL parameter, is one of these names.
 */
export const memberOf =
  <Name extends string>(names: readonly Name[]) =>
  (value: string | null | undefined): value is Name =>
    (names as readonly unknown[]).includes(value);

/** The names of all cases in this record, in order. */
export const namesOf = <Name extends string>(cases: Record<Name, unknown>) =>
  Object.keys(cases) as Name[];
