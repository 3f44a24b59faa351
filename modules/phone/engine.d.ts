/**
 * What Hermes and React Native offer beyond the types of React Native and the `lib` of `tsconfig.phone.json`. For all
 * of ES2020 to ES2023, the `lib` would also promise parts of `Intl` and array functions that Hermes lacks.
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
/** For the `resolve` of a promise. */
declare function setTimeout(run: (value: unknown) => void, ms?: number): number;
