import { type CallName, calls } from '@/contract/calls';

/** The path to a field; "*" stands for every item of an array. */
type Path = readonly string[];
type OddAnswer = { what: string; make: (answer: unknown) => unknown };

const deepest = 3;
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const depthOf = (path: Path) => path.filter((name) => name !== '*').length;

function* pathsOf(value: unknown, most = deepest, path: Path = []): Generator<Path> {
  if (Array.isArray(value)) for (const item of value) yield* pathsOf(item, most, [...path, '*']);
  if (!isRecord(value) || depthOf(path) === most) return;
  for (const [name, part] of Object.entries(value)) {
    yield [...path, name];
    yield* pathsOf(part, most, [...path, name]);
  }
}

/** Every field of the values, by its path as text. */
const fieldsOf = (values: readonly unknown[]): Map<string, Path> =>
  new Map(
    values.flatMap((value) =>
      [...pathsOf(value, Number.POSITIVE_INFINITY)].map((path) => [path.join('.'), path]),
    ),
  );

/** Keeps only values that have a field which no earlier one has. */
function varied(values: readonly unknown[]): unknown[] {
  const known = new Set<string>();
  return values.filter((value) => {
    const before = known.size;
    for (const path of pathsOf(value)) known.add(path.join('.'));
    return known.size > before;
  });
}

/** Shortens long arrays to items with different fields. */
function shortened(value: unknown): unknown {
  if (Array.isArray(value)) return varied(value).map(shortened);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, shortened(part)]));
}

type Odd = (before: unknown) => unknown;

function put(value: unknown, [name, ...rest]: Path, odd: Odd): unknown {
  if (name === undefined) return odd(value);
  if (name === '*') return Array.isArray(value) ? value.map((item) => put(item, rest, odd)) : value;
  if (!isRecord(value) || !(name in value)) return value;
  return { ...value, [name]: put(value[name], rest, odd) };
}

/** The worst possible unknown code: every object has a property of this name. */
export const unknownCode = 'constructor';
/** Matches codes such as "newCard" or "VERY_RARE". Texts for players have capitals and spaces. */
const isWord = (value: unknown) =>
  typeof value === 'string' && /^([a-z][A-Za-z]+|[A-Z][A-Z_]+)$/.test(value);

/** A different number for each text, because the field may be an id. */
const numberFor = (text: string) =>
  [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 1e9, 7);

const odds: Record<string, Odd> = {
  absent: () => undefined,
  null: () => null,
  mistyped: (before) => (typeof before === 'string' ? numberFor(before) : 'odd'),
  'with null in it': (before) => (Array.isArray(before) ? [null, ...before] : before),
};

/** Replaces only the first code at this path: several equal items would be duplicates. */
function putUnknownCode(answer: unknown, path: Path): unknown {
  let isThere = false;
  return put(answer, path, (before) => {
    if (isThere || !isWord(before)) return before;
    isThere = true;
    return unknownCode;
  });
}

/** How often each field has a value. */
function countsIn(value: unknown): Map<string, number> {
  const fields = new Map<string, number>();
  const note = (part: unknown, at: string) => {
    if (part === null || part === undefined) return;
    fields.set(at, (fields.get(at) ?? 0) + 1);
    if (Array.isArray(part)) for (const item of part) note(item, `${at}*.`);
    else if (isRecord(part)) for (const name in part) note(part[name], `${at}${name}.`);
  };
  note(value, '');
  return fields;
}

/** Fields that are lost from a parsed response when another field has an unknown code. */
export function lostToUnknownCodes(name: CallName, answers: readonly unknown[]): string[] {
  const read = (answer: unknown) => countsIn(calls[name].answer?.read(answer));
  const lost = varied(answers).flatMap((answer) => {
    const sample = shortened(answer);
    const known = read(sample);
    return [...fieldsOf([sample])].flatMap(([at, path]) => {
      const left = read(putUnknownCode(sample, path));
      const isLess = ([field, times]: [string, number]) => (left.get(field) ?? 0) < times;
      return [...known].some((one) => isLess(one) && !one[0].startsWith(`${at}.`)) ? [at] : [];
    });
  });
  return [...new Set(lost)];
}

/**
 * Variants of the responses, each with one field missing, null or of another type. Variants that
 * the app parses to the same result are skipped.
 */
export function oddAnswersOf(name: CallName, answers: readonly unknown[]): OddAnswer[] {
  const samples = varied(answers).map(shortened);
  const readAs = (make: OddAnswer['make']) =>
    samples.map((sample) => JSON.stringify(calls[name].answer?.read(make(sample)))).join();
  const known = new Set([readAs((answer) => answer)]);
  const all = [...fieldsOf(samples)].flatMap(([at, path]): OddAnswer[] => [
    ...Object.entries(depthOf(path) > deepest ? {} : odds).map(([how, odd]) => ({
      what: `${at} ${how}`,
      make: (answer: unknown) => put(answer, path, odd),
    })),
    { what: `${at} with an unknown code`, make: (answer) => putUnknownCode(answer, path) },
  ]);
  return all.filter(({ make }) => {
    const read = readAs(make);
    return !known.has(read) && known.add(read);
  });
}
