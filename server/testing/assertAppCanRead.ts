import { type CallName, calls } from '../../src/contract/calls.ts';

const patterns = Object.keys(calls).map((name) => ({
  name: name as CallName,
  // Try names without an id first.
  ids: name.split(':').length,
  pattern: new RegExp(`^${name.replace(/:\w+/g, '[^/]+')}$`),
}));
patterns.sort((one, other) => one.ids - other.ids);

/** The contract's name for a call such as "GET /v1/cards/one". */
export const callNamed = (call: string): CallName | undefined =>
  patterns.find(({ pattern }) => pattern.test(call))?.name;

/**
 * Copies of a value, each with one field missing or invalid. For lists, it changes only the first
 * item.
 */
function* damaged(value: unknown): Generator<unknown> {
  if (typeof value !== 'object' || value === null) return;
  const isList = Array.isArray(value);
  const put = (name: string, part: unknown) => (isList ? [part] : { ...value, [name]: part });
  for (const [name, part] of Object.entries(isList ? value.slice(0, 1) : value)) {
    for (const odd of [undefined, null, 'odd', -7.5, [null], {}]) yield put(name, odd);
    for (const worse of damaged(part)) yield put(name, worse);
  }
}

const checked = new Set<CallName>();

/**
 * Checks a response with the app's parsers. A valid one must come back unchanged. An invalid one
 * must be rejected, or repaired so that a second parse changes nothing.
 */
export function assertAppCanRead(method: string, path: string, answer: unknown): void {
  const call = `${method} ${path.split('?')[0]}`;
  const name = callNamed(call);
  const reader = name && calls[name].answer;
  if (!reader) return;
  if (reader.read(answer) !== answer) {
    throw new Error(`The app cannot parse this response to ${call}: ${JSON.stringify(answer)}`);
  }
  if (checked.has(name)) return;
  checked.add(name);
  for (const odd of damaged(answer)) {
    const whole: unknown = reader.read(odd);
    if (whole === undefined || reader.read(whole) === whole) continue;
    throw new Error(`The app accepts this invalid response to ${call}: ${JSON.stringify(odd)}`);
  }
}
