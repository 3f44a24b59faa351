// Schemas of a player's save. Unlike Zod and `src/contract/schema.ts`, they also say how two saves
// are merged when a guest signs in to an account.

/** Initial value of a stored field, and how to read what an older version has stored. */
type Stored<T> = {
  first(): T;
  /** Adds initial values for missing fields, at every depth, and removes unknown fields. */
  complete(stored: unknown): T;
};

/**
 * Merges a guest's value into the account's. The owners are the objects that contain the two
 * values.
 */
export type Rule<T, Owner = unknown> = (
  account: T,
  guest: T,
  accountOwner: Owner,
  guestOwner: Owner,
) => T;

type Merged<T, Owner = unknown> = Stored<T> & {
  merge(...parts: Parameters<Rule<T, Owner>>): T;
};

/** A value that is stored and replaced as a whole. */
export const first = <T>(value: T): Stored<T> => ({
  first: () => structuredClone(value),
  complete: (stored) => (stored === undefined ? structuredClone(value) : (stored as T)),
});

type Fields<T> = { [Field in keyof T]-?: Stored<T[Field]> };
type MergedFields<T> = { [Field in keyof T]-?: Merged<T[Field], T> };

/** An object with one line per field. A missing line does not compile. */
export function shape<T extends object>(fields: Fields<T>): Stored<T> {
  const lines = Object.entries(fields) as [keyof T, Stored<unknown>][];
  const build = (read: (line: Stored<unknown>, field: keyof T) => unknown) =>
    Object.fromEntries(lines.map(([field, line]) => [field, read(line, field)])) as T;
  return {
    first: () => build((line) => line.first()),
    complete: (stored) => {
      const known = (stored ?? {}) as T;
      return build((line, field) => line.complete(known[field]));
    },
  };
}

/** An object that is merged field by field. */
export function mergedShape<T extends object>(fields: MergedFields<T>): Merged<T> {
  const lines = Object.entries(fields) as [keyof T, Merged<unknown, T>][];
  return {
    ...shape<T>(fields),
    merge: (account, guest) =>
      Object.fromEntries(
        lines.map(([field, { merge }]) => [
          field,
          merge(account[field], guest[field], account, guest),
        ]),
      ) as T,
  };
}

export const listOf = <T>(item: Stored<T>): Stored<T[]> => ({
  first: () => [],
  complete: (stored) => ((stored ?? []) as unknown[]).map(item.complete),
});

const eachOf = <A, B>(map: Record<string, A>, change: (value: A) => B): Record<string, B> =>
  Object.fromEntries(Object.entries(map).map(([key, value]) => [key, change(value)]));

export const mapOf = <T>(item: Stored<T>): Stored<Record<string, T>> => ({
  first: () => ({}),
  complete: (stored) => eachOf((stored ?? {}) as Record<string, unknown>, item.complete),
});

export const orNull = <T>(item: Stored<T>): Stored<T | null> => ({
  first: () => null,
  complete: (stored) => (stored ? item.complete(stored) : null),
});

export const merged = <T, Owner>(stored: Stored<T>, merge: Rule<T, Owner>): Merged<T, Owner> => ({
  ...stored,
  merge,
});

/** A simple field, with its initial value and merge rule. */
export const field = <T, Owner>(value: T, merge: Rule<T, Owner>): Merged<T, Owner> =>
  merged(first(value), merge);

/** Merges two maps. `both` merges the values of keys that are in both. */
export const joined =
  <T>(both: Rule<T>): Rule<Record<string, T>> =>
  (account, guest) => ({
    ...guest,
    ...Object.fromEntries(
      Object.entries(account).map(([key, value]) => {
        const theirs = guest[key];
        return [key, theirs === undefined ? value : both(value, theirs, account, guest)];
      }),
    ),
  });

export const mergedMapOf = <T>(item: Merged<T>): Merged<Record<string, T>> =>
  merged(mapOf(item), joined(item.merge));
