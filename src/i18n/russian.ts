/** English has two plural forms, Russian four. */
type RussianName<Name> = Name extends `${infer Stem}_other`
  ? Name | `${Stem}_few` | `${Stem}_many`
  : Name;

/**
 * The type of the Russian texts for the given English ones: a missing or additional text does not
 * compile.
 */
export type Russian<English> = {
  [Name in keyof English as RussianName<Name>]: English[Name] extends string
    ? string
    : Russian<English[Name]>;
};
