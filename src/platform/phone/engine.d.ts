/** Of ES2023, the phone's engine has these. */
interface ReadonlyArray<T> {
  findLast<S extends T>(
    is: (value: T, index: number, array: readonly T[]) => value is S,
  ): S | undefined;
  findLast(is: (value: T, index: number, array: readonly T[]) => unknown): T | undefined;
}
interface Array<T> {
  findLast<S extends T>(is: (value: T, index: number, array: T[]) => value is S): S | undefined;
  findLast(is: (value: T, index: number, array: T[]) => unknown): T | undefined;
}
