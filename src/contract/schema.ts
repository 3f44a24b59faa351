// Schemas that parse responses and other outside input, and fill in defaults. Write an object's
// schema once, its type follows: `type Look = Infer<typeof look>`. Pass the fields as a function:
// it runs on first use, so that hundreds of schemas do not slow down the start.
//
// A field that is missing, null or of the wrong type counts as absent. Its default depends on the
// schema: "" for a text, 0 for a number, false for a flag, an empty list, an object of defaults.
// Use `default`, `orNull` or `optional` where this would be wrong. If a `required` field is absent,
// the whole object is rejected. Valid input is returned as the same object.
//
// The server may be newer than the app. `orUnknown` accepts unknown codes, and `discriminatedUnion`
// parses an object with an unknown discriminator as the case `other`.
//
// Zod would read a large collection seven times more slowly, and delay the start. The server uses
// it to check requests, and the compiler compares those schemas with the types here.

import type { UnknownCode } from './unknownCode.ts';

type Given = Record<string, unknown>;

/** Parses a value. `read` returns undefined if the value is invalid. */
export class Schema<Value> {
  readonly read: (given: unknown) => Value | undefined;

  constructor(read: (given: unknown) => Value | undefined) {
    this.read = read;
  }

  default(absent: Value): Field<Value> {
    return new Field(this.read, () => absent);
  }

  /**
   * Computes the default from the fields above this one, which are already parsed. If it returns
   * undefined, the object is rejected.
   */
  defaultFrom(absent: (rest: Given) => Value | undefined): Field<Value> {
    return new Field(this.read, absent);
  }

  /** Rejects the whole object if this field is absent. */
  get required(): Field<Value> {
    return new Field(this.read, nothing);
  }

  get orNull(): Field<Value | null> {
    const { read } = this;
    return new Field<Value | null>(
      (given) => (given === null ? null : read(given)),
      () => null,
    );
  }

  /** Leaves an absent field undefined. After `orNull`, an explicit null stays null. */
  get optional(): OptionalField<Value> {
    return new OptionalField(this.read, nothing);
  }
}

const nothing = () => undefined;

/** A schema with a default for an absent value. */
export class Field<Value> extends Schema<Value> {
  readonly absent: (rest: Given) => Value | undefined;

  constructor(
    read: (given: unknown) => Value | undefined,
    absent: (rest: Given) => Value | undefined,
  ) {
    super(read);
    this.absent = absent;
  }
}

class OptionalField<Value> extends Field<Value> {
  readonly isOptional = true;
}

export type Infer<Of extends Schema<unknown>> = Exclude<ReturnType<Of['read']>, undefined>;

type Fields = Record<string, Field<unknown>>;
type OptionalNames<Of extends Fields> = {
  [Name in keyof Of]: Of[Name] extends OptionalField<unknown> ? Name : never;
}[keyof Of];
type Values<Of extends Fields> = { [Name in keyof Of]: Infer<Of[Name]> };
/** Makes the compiler's messages show the fields instead of the type's name. */
type Flat<Of> = Of extends infer All ? { [Name in keyof All]: All[Name] } : never;
type RecordOf<Of extends Fields> = Flat<
  Values<Omit<Of, OptionalNames<Of>>> & Partial<Values<Pick<Of, OptionalNames<Of>>>>
>;

const kind = <Value>(isOne: (given: unknown) => boolean): Schema<Value> =>
  new Schema((given) => (isOne(given) ? (given as Value) : undefined));

export const text = kind<string>((given) => typeof given === 'string').default('');
/** A text that is not blank. */
export const nonEmptyText = kind<string>(
  (given) => typeof given === 'string' && given.trim() !== '',
);
/**
 * An id, which the server sends as a text or a number. It is always a text here, so that it works
 * as a key, in a URL and in a file. Ids that were numbers get a prefix from Unicode's private
 * range, and `toWireId` turns them back into numbers.
 */
export const id = new Schema<string>((given) =>
  Number.isFinite(given) ? numbered + given : nonEmptyText.read(given),
);
const numbered = '\uE000';
export const toWireId = <Value>(value: Value): Value | number =>
  typeof value === 'string' && value.startsWith(numbered) ? Number(value.slice(1)) : value;

/** A name in a sentence or a heading, "—" if unknown. */
export const name = nonEmptyText.default('—');
export const number = kind<number>(Number.isFinite).default(0);
/** A count that defaults to the length of the given list. */
export const countOf = (list: string, count = number): Field<number> =>
  count.defaultFrom(({ [list]: items }) => (Array.isArray(items) ? items.length : 0));
const mostPieces = 100;
/** A count that is limited to 100, because the app renders one view per unit. */
export const cappedCount = new Schema<number>((given) => {
  const count = number.read(given);
  return count === undefined ? count : Math.min(count, mostPieces);
}).default(0);
export const flag = kind<boolean>((given) => typeof given === 'boolean').default(false);
/**
 * Common timestamps that are not ISO 8601: with a space, without minutes in the zone, or in lower
 * case.
 */
const almostIso =
  /^(\d{4}-\d\d-\d\d)[ t](\d\d:\d\d(?::\d\d(?:\.\d+)?)?)(?:(z)|([+-]\d\d):?(\d\d)?)?$/i;
/** An ISO 8601 timestamp. Browsers also parse "2026-05-28 10:00:00+00", but Hermes does not. */
export const moment = new Schema<string>((given) => {
  if (typeof given !== 'string') return undefined;
  const iso = given.replace(
    almostIso,
    (_, date, time, utc, hours, minutes = '00') =>
      `${date}T${time}${hours ? `${hours}:${minutes}` : utc ? 'Z' : ''}`,
  );
  return Number.isNaN(Date.parse(iso)) ? undefined : iso;
});
const within = (most: number) =>
  kind<number>((given) => typeof given === 'number' && Math.abs(given) <= most);
export const latitude = within(90);
export const longitude = within(180);
/** Accepts every value unchecked. */
export const anything = new Schema<unknown>((given) => given);

class Choice<Known> extends Schema<Known> {
  /** Also accepts unknown codes. The default is "", which counts as an unknown code. */
  get orUnknown(): Field<Known | UnknownCode> {
    const read = (given: unknown) =>
      this.read(given) ?? (nonEmptyText.read(given) as UnknownCode | undefined);
    return new Field(read, () => '' as string as UnknownCode);
  }
}

export const oneOf = <const Choices extends readonly (string | number | boolean)[]>(
  ...choices: Choices
): Choice<Choices[number]> =>
  new Choice((given) =>
    (choices as readonly unknown[]).includes(given) ? (given as Choices[number]) : undefined,
  );

/** A list without its invalid items. */
export function listOf<Value>({ read }: Schema<Value>): Field<Value[]> {
  return new Field(
    (given) => {
      if (!Array.isArray(given)) return undefined;
      const items = given.map((item) => read(item));
      const isWhole = items.every((item, index) => item !== undefined && item === given[index]);
      return isWhole ? given : (items.filter((item) => item !== undefined) as Value[]);
    },
    () => [],
  );
}

/** Rejects the whole list if one item is invalid. For lists in which an item's index matters. */
export function strictListOf<Value>(item: Schema<Value>): Field<Value[]> {
  const { read, absent } = listOf(item);
  return new Field((given) => {
    const items = read(given);
    return items?.length === (given as unknown[])?.length ? items : undefined;
  }, absent);
}

export const pairOf = <One, Other>(one: Schema<One>, other: Schema<Other>): Schema<[One, Other]> =>
  kind(
    (given) =>
      Array.isArray(given) &&
      one.read(given[0]) !== undefined &&
      other.read(given[1]) !== undefined,
  );

function readFields(fields: Fields, given: Given): Given | undefined {
  let whole = given;
  for (const name in fields) {
    const field = fields[name]!;
    let value = field.read(given[name]);
    if (value === undefined) value = field.absent(whole);
    if (value === undefined && !(field instanceof OptionalField)) return undefined;
    if (value === given[name]) continue;
    if (whole === given) whole = { ...given };
    whole[name] = value;
  }
  return whole;
}

const isRecord = (given: unknown): given is Given =>
  typeof given === 'object' && given !== null && !Array.isArray(given);

/** An object, or a function that creates it on first use. */
type Later<Of> = Of | (() => Of);
const later = <Of extends object>(of: Later<Of>) => {
  let known: Of | undefined;
  return () => {
    known ??= typeof of === 'function' ? (of as () => Of)() : of;
    return known;
  };
};

class RecordField<Of extends Fields> extends Field<RecordOf<Of>> {
  private readonly named: () => Of;

  constructor(named: () => Of) {
    const read = (given: unknown) =>
      isRecord(given) ? (readFields(named(), given) as RecordOf<Of> | undefined) : undefined;
    super(read, () => read({}));
    this.named = named;
  }

  /** For use in a larger schema: `{ ...other.fields }`. */
  get fields(): Of {
    return this.named();
  }
}

/** An object with these fields. Other fields are kept, but not part of the type. */
export const object = <Of extends Fields>(fields: Later<Of>): RecordField<Of> =>
  new RecordField(later(fields));

/** Tries `one` first, then `other`. */
export const union = <One, Other>(one: Schema<One>, other: Schema<Other>): Schema<One | Other> =>
  new Schema<One | Other>((given) => one.read(given) ?? other.read(given));

type OneOfCases<
  Name extends string,
  Cases extends Record<string, Fields>,
  Shared extends Fields,
> = {
  [Case in keyof Cases]: Flat<{ [By in Name]: Case } & RecordOf<Cases[Case]> & RecordOf<Shared>>;
}[keyof Cases];

/**
 * A union of objects, distinguished by the field `name`. All cases have the fields of `shared`.
 * Unknown values of `name` are parsed as the case `other`, if there is one.
 */
export const discriminatedUnion = <
  Name extends string,
  Cases extends Record<string, Fields>,
  Shared extends Fields = Record<never, never>,
>(
  name: Name,
  cases: Later<Cases>,
  shared?: Shared,
): Schema<OneOfCases<Name, Cases, Shared>> => {
  const named = later(cases);
  return new Schema((given) => {
    if (!isRecord(given)) return undefined;
    const by = nonEmptyText.read(given[name]);
    if (by === undefined) return undefined;
    const isKnown = Object.hasOwn(named(), by);
    const fields = named()[isKnown ? by : 'other'];
    const whole = fields && readFields(fields, isKnown ? given : { ...given, [name]: 'other' });
    const all = whole && shared ? readFields(shared, whole) : whole;
    return all as OneOfCases<Name, Cases, Shared> | undefined;
  });
};
