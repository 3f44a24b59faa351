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

/** The names of these cases, a type guard for them, and a function that returns the data of one. */
export function caseFamily<Name extends string, Data>(cases: Record<Name, () => Data>) {
  const names = namesOf(cases);
  const isOne = memberOf(names);
  const dataOf = (name: string | null | undefined) => (isOne(name) ? cases[name]() : undefined);
  return [names, isOne, dataOf] as const;
}
