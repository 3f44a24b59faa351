// What comes from outside is made whole here. A record is written once, as its fields and what each of
// them holds; its type follows from that: `type Look = Read<typeof look>`. Its fields come as a function,
// which runs when the record is first read: of hundreds, few are needed before the first screen stands.
//
// A field that is missing, null or of another type counts as absent. What stands for it then is said by
// its kind: "" for a text, 0 for a number, false for a flag, an empty list, a record of absent fields.
// Where that would say something untrue, `or`, `orNull` and `optional` name something else. Without a
// field that is `needed` the whole record counts as absent. What is whole already comes back as it was.
//
// Phones are older than their server: a word that this version doesn't know passes through `orNew`, and
// a record that such a word tells apart is read as the case `other`.

import type { NewWord } from './newWord.ts';

type Given = Record<string, unknown>;

/** Tells what is of its kind: anything else is undefined. */
export class Kind<Value> {
  readonly read: (given: unknown) => Value | undefined;

  constructor(read: (given: unknown) => Value | undefined) {
    this.read = read;
  }

  or(absent: Value): Field<Value> {
    return new Field(this.read, () => absent);
  }

  /** What the fields before it tell, which are whole by then; where they tell nothing it is needed. */
  orFrom(absent: (rest: Given) => Value | undefined): Field<Value> {
    return new Field(this.read, absent);
  }

  /** Without it there is no record. */
  get needed(): Field<Value> {
    return new Field(this.read, nothing);
  }

  get orNull(): Field<Value | null> {
    const { read } = this;
    return new Field<Value | null>(
      (given) => (given === null ? null : read(given)),
      () => null,
    );
  }

  /** Left out where it is absent. After `orNull`, null remains, and means something else. */
  get optional(): OptionalField<Value> {
    return new OptionalField(this.read, nothing);
  }
}

const nothing = () => undefined;

/** A kind that knows what stands for it where it is absent. */
export class Field<Value> extends Kind<Value> {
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

export type Read<Of extends Kind<unknown>> = Exclude<ReturnType<Of['read']>, undefined>;

type Fields = Record<string, Field<unknown>>;
type OptionalNames<Of extends Fields> = {
  [Name in keyof Of]: Of[Name] extends OptionalField<unknown> ? Name : never;
}[keyof Of];
type Values<Of extends Fields> = { [Name in keyof Of]: Read<Of[Name]> };
/** Written out, as the compiler's messages then show it. */
type Flat<Of> = Of extends infer All ? { [Name in keyof All]: All[Name] } : never;
type RecordOf<Of extends Fields> = Flat<
  Values<Omit<Of, OptionalNames<Of>>> & Partial<Values<Pick<Of, OptionalNames<Of>>>>
>;

const kind = <Value>(isOne: (given: unknown) => boolean): Kind<Value> =>
  new Kind((given) => (isOne(given) ? (given as Value) : undefined));

export const text = kind<string>((given) => typeof given === 'string').or('');
/** A text that says something. */
export const word = kind<string>((given) => typeof given === 'string' && given.trim() !== '');
/**
 * What the server names things by: a text or a number, and it goes back as it came. Here it is a text
 * either way, so that it stays the same one as a key, in an address and in a file. The sign before one
 * that was a number stands in no text of a server; `sentId` tells by it.
 */
export const id = new Kind<string>((given) =>
  Number.isFinite(given) ? numbered + given : word.read(given),
);
const numbered = '\uE000';
export const sentId = <Value>(value: Value): Value | number =>
  typeof value === 'string' && value.startsWith(numbered) ? Number(value.slice(1)) : value;

/** What a sentence or a heading names. A dash says that it is not known. */
export const name = word.or('—');
export const number = kind<number>(Number.isFinite).or(0);
/** How many there are: where it is absent, as many as the list of that name holds. */
export const countOf = (list: string, count = number): Field<number> =>
  count.orFrom(({ [list]: items }) => (Array.isArray(items) ? items.length : 0));
const mostPieces = 100;
/** How many there are of what is drawn piece by piece: a phone that is told of a million would stand still. */
export const pieces = new Kind<number>((given) => {
  const count = number.read(given);
  return count === undefined ? count : Math.min(count, mostPieces);
}).or(0);
export const flag = kind<boolean>((given) => typeof given === 'boolean').or(false);
/** Common ways to write a time that are not ISO 8601: a space, no minutes in the zone, small letters. */
const almostIso =
  /^(\d{4}-\d\d-\d\d)[ t](\d\d:\d\d(?::\d\d(?:\.\d+)?)?)(?:(z)|([+-]\d\d):?(\d\d)?)?$/i;
/** ISO 8601. Browsers also parse "2026-05-28 10:00:00+00", but Hermes does not. */
export const moment = new Kind<string>((given) => {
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
/** Not looked into here. */
export const anything = new Kind<unknown>((given) => given);

class Choice<Known> extends Kind<Known> {
  /** Also a word that is none of them; where there is none at all, "" is as good as such a one. */
  get orNew(): Field<Known | NewWord> {
    const read = (given: unknown) => this.read(given) ?? (word.read(given) as NewWord | undefined);
    return new Field(read, () => '' as string as NewWord);
  }
}

export const oneOf = <const Choices extends readonly (string | number | boolean)[]>(
  ...choices: Choices
): Choice<Choices[number]> =>
  new Choice((given) =>
    (choices as readonly unknown[]).includes(given) ? (given as Choices[number]) : undefined,
  );

/** What is none of its kind is left out, null as well. */
export function listOf<Value>({ read }: Kind<Value>): Field<Value[]> {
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

/** All of it or nothing, where an item means something by its place. */
export function wholeListOf<Value>(item: Kind<Value>): Field<Value[]> {
  const { read, absent } = listOf(item);
  return new Field((given) => {
    const items = read(given);
    return items?.length === (given as unknown[])?.length ? items : undefined;
  }, absent);
}

export const pairOf = <One, Other>(one: Kind<One>, other: Kind<Other>): Kind<[One, Other]> =>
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

/** What is small stands as it is. */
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

  /** They can go into a larger record. */
  get fields(): Of {
    return this.named();
  }
}

/** Fields that are not named here stay, and nobody reads them. */
export const record = <Of extends Fields>(fields: Later<Of>): RecordField<Of> =>
  new RecordField(later(fields));

/** The first of the two that it is. */
export const either = <One, Other>(one: Kind<One>, other: Kind<Other>): Kind<One | Other> =>
  new Kind<One | Other>((given) => one.read(given) ?? other.read(given));

type OneOfCases<
  Name extends string,
  Cases extends Record<string, Fields>,
  Shared extends Fields,
> = {
  [Case in keyof Cases]: Flat<{ [By in Name]: Case } & RecordOf<Cases[Case]> & RecordOf<Shared>>;
}[keyof Cases];

/**
 * One of several records, told apart by the field `name`; `shared` holds what all of them have. Where there is
 * a case `other`, it is what a word says that this version doesn't know.
 */
export const oneBy = <
  Name extends string,
  Cases extends Record<string, Fields>,
  Shared extends Fields = Record<never, never>,
>(
  name: Name,
  cases: Later<Cases>,
  shared?: Shared,
): Kind<OneOfCases<Name, Cases, Shared>> => {
  const named = later(cases);
  return new Kind((given) => {
    if (!isRecord(given)) return undefined;
    const by = word.read(given[name]);
    if (by === undefined) return undefined;
    const isKnown = Object.hasOwn(named(), by);
    const fields = named()[isKnown ? by : 'other'];
    const whole = fields && readFields(fields, isKnown ? given : { ...given, [name]: 'other' });
    const all = whole && shared ? readFields(shared, whole) : whole;
    return all as OneOfCases<Name, Cases, Shared> | undefined;
  });
};
