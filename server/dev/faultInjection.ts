import { z } from 'zod';

/** An error to inject into the next requests of a path. The fields can be combined. */
export const troubleSchema = z.strictObject({
  /** An exact path, or a prefix that ends in "*". */
  path: z.string().startsWith('/'),
  method: z.enum(['GET', 'POST', 'PUT', 'DELETE']).optional(),
  times: z.int().min(1).default(1),
  /** Delay before the response begins. */
  delayMs: z.int().min(0).max(600_000).default(0),
  /** Responds with this status, without handling the request. */
  status: z.int().min(200).max(599).optional(),
  /** Together with `status`: handles the request anyway. */
  acts: z.boolean().default(false),
  body: z.unknown().optional(),
  headers: z.record(z.string(), z.string()).optional(),
  /** Closes the connection, before or after handling the request. */
  drop: z.enum(['before', 'after']).optional(),
  /** Handles the request and sends the headers, but never the complete body. */
  stall: z.boolean().default(false),
  /** Adds a new token to the response: a valid or an expired one. */
  renewToken: z.enum(['good', 'expired']).optional(),
});

export type Trouble = z.output<typeof troubleSchema>;

export function createTroubles() {
  let waiting: Trouble[] = [];
  const meant = (trouble: Trouble, method: string, path: string) =>
    (trouble.method ?? method) === method &&
    (trouble.path.endsWith('*')
      ? path.startsWith(trouble.path.slice(0, -1))
      : trouble.path === path);

  return {
    add: (trouble: Trouble) => {
      waiting.push({ ...trouble });
    },
    clear: () => {
      waiting = [];
    },
    /** Returns the first matching entry, and counts it as used once. */
    next: (method: string, path: string): Trouble | null => {
      const found = waiting.find((trouble) => meant(trouble, method, path));
      if (!found) return null;
      found.times -= 1;
      if (found.times === 0) waiting = waiting.filter((trouble) => trouble !== found);
      return found;
    },
  };
}

export type Troubles = ReturnType<typeof createTroubles>;
