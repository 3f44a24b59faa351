import { type CallName, calls } from '@/contract/calls';

/** The way to a field; "*" leads into every item of a list. */
type Path = readonly string[];
type OddAnswer = { what: string; make: (answer: unknown) => unknown };

const deepest = 3;
const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function* pathsOf(value: unknown, path: Path = []): Generator<Path> {
  if (Array.isArray(value)) for (const item of value) yield* pathsOf(item, [...path, '*']);
  if (!isRecord(value) || path.filter((name) => name !== '*').length === deepest) return;
  for (const [name, part] of Object.entries(value)) {
    yield [...path, name];
    yield* pathsOf(part, [...path, name]);
  }
}

/** Those that have a field which none before them has. */
function varied(values: readonly unknown[]): unknown[] {
  const known = new Set<string>();
  return values.filter((value) => {
    const before = known.size;
    for (const path of pathsOf(value)) known.add(path.join('.'));
    return known.size > before;
  });
}

/** Lists of hundreds, down to what tells their items apart. */
function shortened(value: unknown): unknown {
  if (Array.isArray(value)) return varied(value).map(shortened);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, shortened(part)]));
}

function put(value: unknown, [name, ...rest]: Path, odd: (before: unknown) => unknown): unknown {
  if (name === undefined) return odd(value);
  if (name === '*') return Array.isArray(value) ? value.map((item) => put(item, rest, odd)) : value;
  if (!isRecord(value) || !(name in value)) return value;
  return { ...value, [name]: put(value[name], rest, odd) };
}

const odds: Record<string, (before: unknown) => unknown> = {
  absent: () => undefined,
  null: () => null,
  mistyped: (before) => (typeof before === 'string' ? 7 : 'odd'),
  'with null in it': (before) => (Array.isArray(before) ? [null, ...before] : before),
};

/** Each field of the answers left out, null or of another type, as far as the app reads something else then. */
export function oddAnswersOf(name: CallName, answers: readonly unknown[]): OddAnswer[] {
  const samples = varied(answers).map(shortened);
  const paths = new Map(
    samples.flatMap((sample) => [...pathsOf(sample)].map((path) => [path.join('.'), path])),
  );
  const readAs = (make: OddAnswer['make']) =>
    samples.map((sample) => JSON.stringify(calls[name].answer?.read(make(sample)))).join();
  const known = new Set([readAs((answer) => answer)]);
  const all = [...paths].flatMap(([at, path]) =>
    Object.entries(odds).map(([how, odd]) => ({
      what: `${at} ${how}`,
      make: (answer: unknown) => put(answer, path, odd),
    })),
  );
  return all.filter(({ make }) => {
    const read = readAs(make);
    return !known.has(read) && known.add(read);
  });
}
