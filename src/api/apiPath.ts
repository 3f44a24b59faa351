import { sentId } from '@/contract/reading';

/**
 * The path with its ids in place: apiPath('/v1/cards/:cardId', { cardId }). Every id is percent-encoded,
 * and one that would lead to another address is refused.
 */
export function apiPath(path: string, ids: Record<string, string> = {}): string {
  return path.replace(/:(\w+)/g, (_, name: string) => encodeId(ids[name]));
}

/** The query to put after a path, beginning with "?"; fields without a value are left out. */
export function apiQuery(fields: Record<string, string | number | null | undefined> = {}): string {
  const pairs = Object.entries(fields)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(sentId(value)))}`);
  return pairs.length > 0 ? `?${pairs.join('&')}` : '';
}

/** "." and ".." survive the encoding, and an HTTP client resolves them to a shorter path. */
function encodeId(id: unknown): string {
  if (typeof id !== 'string' || id === '' || id === '.' || id === '..') {
    throw new Error(`Not an id that a path can hold: ${JSON.stringify(id)}`);
  }
  return encodeURIComponent(sentId(id));
}
