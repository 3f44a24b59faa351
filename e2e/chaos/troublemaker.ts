import { pick, pickWeighted, type Random } from '../../server/world/chance.ts';
import type { Game } from '../game.ts';

type Trouble = Record<string, unknown>;

/**
 * Faults that can hit a request. The app's timeout is 20 s, which pass here within a second or two.
 */
const kinds: [name: string, weight: number, make: (chance: Random) => Trouble][] = [
  ['delayed', 3, (chance) => ({ delayMs: Math.round(chance() ** 2 * 2500) })],
  ['lost before it arrives', 2, () => ({ drop: 'before' })],
  ['handled, but the response is lost', 4, () => ({ drop: 'after' })],
  ['stalled', 2, () => ({ stall: true })],
  ['rejected by a busy server', 2, (chance) => ({ status: pick([500, 502, 503, 429], chance) })],
  ['handled, but answered with an error', 2, () => ({ status: 503, acts: true })],
  ['rejected', 1, (chance) => ({ status: pick([403, 404], chance), body: { error: 'NOT_NOW' } })],
  [
    'rejected with its access token',
    1,
    (chance) => ({
      status: 401,
      body: { error: pick(['INVALID_ACCESS_TOKEN', 'USER_NOT_FOUND'], chance) },
    }),
  ],
  ['answered with a renewed access token', 1, () => ({ renewToken: 'good' })],
];

export type Troublemaker = {
  /** Makes the next requests to one of these paths fail. */
  stir(paths: readonly string[]): Promise<void>;
  /** Ends all faults. */
  calm(): Promise<void>;
};

export function createTroublemaker(
  game: Game,
  chance: Random,
  note: (what: string) => void,
): Troublemaker {
  return {
    stir: async (paths) => {
      const path = pick(paths, chance);
      const [name, , make] = pickWeighted(
        kinds.map((kind) => [kind, kind[1]] as const),
        chance,
      );
      const times = 1 + Math.floor(chance() * 2);
      note(`fault: ${times} × ${path} ${name}`);
      await game.control('/dev/faults', { path, times, ...make(chance) });
    },
    calm: async () => {
      note('end of all faults');
      await game.control('/dev/faults', undefined, 'DELETE');
    },
  };
}
