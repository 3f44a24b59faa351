import { toWireId } from '@/contract/schema';

/**
 * Inserts ids into a path: apiPath('/v1/cards/:cardId', { cardId }). Ids are percent-encoded;
 * throws for one that would change the path.
 */
export function apiPath(path: string, ids: Record<string, string> = {}): string {
  return path.replace(/:(\w+)/g, (_, name: string) => encodeId(ids[name]));
}

/** Builds a query string that begins with "?". Fields without a value are left out. */
export function apiQuery(fields: Record<string, string | number | null | undefined> = {}): string {
  const pairs = Object.entries(fields)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(toWireId(value)))}`);
  return pairs.length > 0 ? `?${pairs.join('&')}` : '';
}

/** Encoding does not change "." and "..", and HTTP clients would resolve them to a shorter path. */
function encodeId(id: unknown): string {
  if (typeof id !== 'string' || id === '' || id === '.' || id === '..') {
    throw new Error(`Not an id that a path can hold: ${JSON.stringify(id)}`);
  }
  return encodeURIComponent(toWireId(id));
}
