import type * as sections from './sections';

type English = { [Name in keyof typeof sections]: (typeof sections)[Name]['en'] };

/** Removes the plural suffix, which i18next adds itself. */
type Asked<Name extends string> = Name extends `${infer Stem}_${'one' | 'other'}` ? Stem : Name;

type KeysOf<Texts> = {
  [Name in keyof Texts & string]: Texts[Name] extends string
    ? Asked<Name>
    : `${Name}.${KeysOf<Texts[Name]>}`;
}[keyof Texts & string];

/** A translation key, for example "map.rangeRing.label". */
export type TextKey = KeysOf<English>;

/** The keys inside a group, without the group's name: "label" and "a11y" for "map.rangeRing". */
export type KeySuffix<Group extends string, Key = TextKey> = Key extends `${Group}.${infer Name}`
  ? Name
  : never;
