/**
 * Functions of Hermes and React Native that are missing in React Native's types and in the `lib` of
 * `tsconfig.phone.json`. Adding all of ES2020 to ES2023 to the `lib` would also allow parts of
 * `Intl` and array functions that Hermes lacks.
 */
interface Array<T> {
  findLast<S extends T>(is: (value: T, index: number, array: T[]) => value is S): S | undefined;
  findLast(is: (value: T, index: number, array: T[]) => unknown): T | undefined;
}
interface ReadonlyArray<T> {
  findLast<S extends T>(
    is: (value: T, index: number, array: readonly T[]) => value is S,
  ): S | undefined;
  findLast(is: (value: T, index: number, array: readonly T[]) => unknown): T | undefined;
}
interface String {
  matchAll(pattern: RegExp): IterableIterator<RegExpExecArray>;
}
declare const performance: { now(): number };
declare function atob(base64: string): string;
/** Allows passing the `resolve` of a promise. */
declare function setTimeout(run: (value: unknown) => void, ms?: number): number;
