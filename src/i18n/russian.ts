/** English counts in two forms, Russian in four. */
type RussianName<Name> = Name extends `${infer Stem}_other`
  ? Name | `${Stem}_few` | `${Stem}_many`
  : Name;

/** The same texts in Russian: no more and no fewer. */
export type Russian<English> = {
  [Name in keyof English as RussianName<Name>]: English[Name] extends string
    ? string
    : Russian<English[Name]>;
};
