import type { Endpoint } from './endpoint.ts';

type Match = { endpoint: Endpoint; params: Record<string, string> };
export type Router = (method: string, path: string) => Match | 'wrongMethod' | null;

type Row = { endpoint: Endpoint; parts: string[] };

/** Puts fixed parts before parameters, so that "/cards/new" matches before "/cards/:cardId". */
function moreExact(a: Row, b: Row): number {
  for (let i = 0; i < a.parts.length; i++) {
    const difference =
      Number(a.parts[i]?.startsWith(':')) - Number(b.parts[i]?.startsWith(':') ?? false);
    if (difference !== 0) return difference;
  }
  return 0;
}

function paramsOf(row: Row, parts: string[]): Record<string, string> | null {
  const params: Record<string, string> = {};
  for (const [i, expected] of row.parts.entries()) {
    const part = parts[i] ?? '';
    if (expected.startsWith(':')) {
      if (part === '') return null;
      params[expected.slice(1)] = part;
    } else if (part !== expected) return null;
  }
  return params;
}

function decoded(path: string): string[] | null {
  try {
    return path.split('/').map(decodeURIComponent);
  } catch {
    return null;
  }
}

export function createRouter(endpoints: Endpoint[]): Router {
  const byLength = new Map<number, Row[]>();
  for (const item of endpoints) {
    const parts = item.path.split('/');
    byLength.set(parts.length, [...(byLength.get(parts.length) ?? []), { endpoint: item, parts }]);
  }
  for (const rows of byLength.values()) rows.sort(moreExact);

  return (method, path) => {
    const parts = decoded(path);
    if (parts === null) return null;
    let pathKnown = false;
    for (const row of byLength.get(parts.length) ?? []) {
      const params = paramsOf(row, parts);
      if (params === null) continue;
      if (row.endpoint.method === method) return { endpoint: row.endpoint, params };
      pathKnown = true;
    }
    return pathKnown ? 'wrongMethod' : null;
  };
}
