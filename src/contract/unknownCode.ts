/**
 * An enum only for the compiler: its member matches no known code, so an unknown code cannot be a
 * key of a table or text.
 */
declare enum CodeOfNewerServer {
  any = 'any',
}
/**
 * An enum value that this version does not know. It can be any string, even "constructor": check it
 * with `isKnownCode` before using it as a key.
 */
export type UnknownCode = CodeOfNewerServer;

/**
 * True if this version knows the code. `table` must have an entry for every known code, which can
 * then be looked up in it.
 */
export const isKnownCode = <Word extends string>(
  word: Word,
  table: Readonly<Record<Exclude<Word, UnknownCode>, unknown>>,
): word is Exclude<Word, UnknownCode> => Object.hasOwn(table, word);
