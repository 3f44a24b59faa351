import { z } from 'zod';

/** What goes wrong with the next calls to a path. The fields combine. */
export const troubleSchema = z.strictObject({
  /** Exact, or all that begins so when it ends in "*". */
  path: z.string().startsWith('/'),
  method: z.enum(['GET', 'POST', 'PUT', 'DELETE']).optional(),
  times: z.int().min(1).default(1),
  /** Waits before the answer's head. */
  delayMs: z.int().min(0).max(600_000).default(0),
  /** Refuses without carrying the call out. */
  status: z.int().min(200).max(599).optional(),
  /** With a status: carries the call out all the same. */
  acts: z.boolean().default(false),
  body: z.unknown().optional(),
  headers: z.record(z.string(), z.string()).optional(),
  /** Closes the connection, before or after the call was carried out. */
  drop: z.enum(['before', 'after']).optional(),
  /** Carries the call out and sends the head, but never the whole body. */
  stall: z.boolean().default(false),
  /** Adds a renewed token to the answer: a good one, or one that has run out. */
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
    /** The first trouble that waits for such a call; it is used up by one. */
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
