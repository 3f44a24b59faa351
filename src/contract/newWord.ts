/**
 * An enum only for the compiler: its member matches no known code, so an unknown code cannot be a
 * key of a table or text.
 */
declare enum LaterWords {
  any = 'any',
}
/**
 * An enum value that this version does not know. It can be any string, even "constructor": check it
 * with `isKnown` before using it as a key.
 */
export type NewWord = LaterWords;

/**
 * True if this version knows the code. `table` must have an entry for every known code, which can
 * then be looked up in it.
 */
export const isKnown = <Word extends string>(
  word: Word,
  table: Readonly<Record<Exclude<Word, NewWord>, unknown>>,
): word is Exclude<Word, NewWord> => Object.hasOwn(table, word);
