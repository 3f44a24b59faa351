import type { Schema } from './schema.ts';

/** A value in which any field may be absent. */
export type Sparse<Value> = unknown extends Value
  ? Value
  : Value extends string | number | boolean | null | undefined
    ? Value
    : Value extends readonly (infer Item)[]
      ? readonly Sparse<Item>[]
      : { [Name in keyof Value]?: Sparse<Value[Name]> };

/**
 * Builds a response or a part of one, for tests and the showcase: pass the fields that matter, and
 * the schema adds its defaults.
 */
export function complete<Value>(schema: Schema<Value>, given: Sparse<NoInfer<Value>>): Value {
  const value = schema.read(given);
  if (value === undefined) throw new Error(`A required field is missing: ${JSON.stringify(given)}`);
  return value;
}
