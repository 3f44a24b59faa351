/** A type alone: the compiler takes its member for no word that this version knows, in no table and no text's key. */
declare enum LaterWords {
  any = 'any',
}
/** A word of a later server, as it came: in any letters, of any length, and it may be "constructor". */
export type NewWord = LaterWords;

/** Whether this version knows a word, by a table that has all words it knows: it may be looked up there then. */
export const isKnown = <Word extends string>(
  word: Word,
  table: Readonly<Record<Exclude<Word, NewWord>, unknown>>,
): word is Exclude<Word, NewWord> => Object.hasOwn(table, word);
