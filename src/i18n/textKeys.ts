import type * as sections from './sections';

type English = { [Name in keyof typeof sections]: (typeof sections)[Name]['en'] };

/** A text that depends on a number is asked for without the ending of its form. */
type Asked<Name extends string> = Name extends `${infer Stem}_${'one' | 'other'}` ? Stem : Name;

type KeysOf<Texts> = {
  [Name in keyof Texts & string]: Texts[Name] extends string
    ? Asked<Name>
    : `${Name}.${KeysOf<Texts[Name]>}`;
}[keyof Texts & string];

/** The key of a text that the game has, such as "map.rangeRing.label". */
export type TextKey = KeysOf<English>;

/** What may follow a group's name: "label" and "a11y" of "map.rangeRing". */
export type NameIn<Group extends string, Key = TextKey> = Key extends `${Group}.${infer Name}`
  ? Name
  : never;
