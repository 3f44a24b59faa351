import { type Chance, pick, pickWeighted } from '../../server/world/chance.ts';
import type { Game } from '../game.ts';

type Trouble = Record<string, unknown>;

/** What can happen to a call on its way. The app has 20 s for it, which pass here within a second or two. */
const kinds: [name: string, weight: number, make: (chance: Chance) => Trouble][] = [
  ['late', 3, (chance) => ({ delayMs: Math.round(chance() ** 2 * 2500) })],
  ['lost on its way', 2, () => ({ drop: 'before' })],
  ['answered in vain', 4, () => ({ drop: 'after' })],
  ['stalled', 2, () => ({ stall: true })],
  ['refused by a busy server', 2, (chance) => ({ status: pick([500, 502, 503, 429], chance) })],
  ['done, and answered with a fault', 2, () => ({ status: 503, acts: true })],
  ['refused', 1, (chance) => ({ status: pick([403, 404], chance), body: { error: 'NOT_NOW' } })],
  [
    'refused with its token',
    1,
    (chance) => ({
      status: 401,
      body: { error: pick(['INVALID_ACCESS_TOKEN', 'USER_NOT_FOUND'], chance) },
    }),
  ],
  ['answered with a new token', 1, () => ({ renewToken: 'good' })],
];

export type Troublemaker = {
  /** Lets some of the next calls to one of these paths go wrong. */
  stir(paths: readonly string[]): Promise<void>;
  /** From here on everything goes right. */
  calm(): Promise<void>;
};

export function createTroublemaker(
  game: Game,
  chance: Chance,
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
      note(`trouble: ${times} × ${path} ${name}`);
      await game.control('/dev/troubles', { path, times, ...make(chance) });
    },
    calm: async () => {
      note('calm');
      await game.control('/dev/troubles', undefined, 'DELETE');
    },
  };
}
