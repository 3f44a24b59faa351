type Walk = (value: unknown, name?: string, within?: string) => unknown;

/**
 * Recognises ids by field name. The exceptions contain codes: a condition's event, and a first
 * goal.
 */
const isId = (name: string, within: string) =>
  /^(id|ids|neededBy|nextReady|cardKey)$|Ids?$/.test(name) &&
  !/^(badge|event|epoch|osm)Id$/.test(name) &&
  // The player's own id is also in the token, as text.
  !['user', 'condition'].includes(within) &&
  within !== 'items of starterKit';

/** Simulates a server with numeric ids. */
export function numberIds(answers: readonly unknown[]) {
  const numbers = new Map<string, number>();
  const numberOf = (id: string): number => {
    const number = numbers.get(id) ?? 1000 + numbers.size;
    numbers.set(id, number);
    return number;
  };
  const inAnswer: Walk = (value, name = '', within = '') => {
    if (typeof value === 'string') return isId(name, within) && value ? numberOf(value) : value;
    if (Array.isArray(value)) {
      const place = within === 'starterKit' ? `${name} of starterKit` : within;
      return value.map((item) => inAnswer(item, name, place));
    }
    if (typeof value !== 'object' || value === null) return value;
    const place = within.endsWith(' of starterKit') ? within : name;
    return Object.fromEntries(
      Object.entries(value).map(([field, part]) => [field, inAnswer(part, field, place)]),
    );
  };
  for (const answer of answers) inAnswer(answer);

  const textsIn = (value: unknown): string[] => {
    if (typeof value === 'string') return [value];
    return typeof value === 'object' && value !== null ? Object.values(value).flatMap(textsIn) : [];
  };
  const parts = (address: string) => address.split(/([/?&=]+)/);
  return {
    inAnswer: (answer: unknown) => inAnswer(answer),
    /** A route of the app, with its ids replaced by numbers. */
    inAddress: (address: string): string =>
      parts(address)
        .map((part) =>
          numbers.has(part) ? encodeURIComponent(`\uE000${numbers.get(part)}`) : part,
        )
        .join(''),
    /** The path of the recorded request, which had text ids. */
    inPath: (path: string): string => {
      const ids = new Map([...numbers].map(([id, number]) => [String(number), id]));
      return parts(path)
        .map((part) => (ids.has(part) ? encodeURIComponent(ids.get(part)!) : part))
        .join('');
    },
    /** Ids that the app received as numbers, but sent back as text. */
    textsSent: (path: string, body: unknown): string[] =>
      [...parts(path).map(decodeURIComponent), ...textsIn(body)].filter((text) =>
        numbers.has(text),
      ),
  };
}

export type NumberedIds = ReturnType<typeof numberIds>;
