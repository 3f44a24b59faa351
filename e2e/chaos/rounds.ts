import { type Random, seededRandom } from '../../server/world/chance.ts';
import { type Game, test } from '../game.ts';
import { openPhone, type Phone } from './phone.ts';
import { createTroublemaker, type Troublemaker } from './troublemaker.ts';

export type Round = {
  /** Random numbers of this round, the same each time it is repeated. */
  chance: Random;
  game: Game;
  phone: Phone;
  troubles: Troublemaker;
  /** Logs an event. If the round fails, its error message contains the log. */
  note: (what: string) => void;
};

/**
 * Faults that can hit every phone: in the background, offline, restarted while the secure store
 * fails, or with an expired session.
 */
export const commonFaults = (
  { chance, phone, game, note }: Round,
  whileOffline: () => Promise<unknown> = async () => {},
): (() => Promise<void>)[] => [
  async () => {
    await phone.away(true);
    await phone.wait(chance() * 5000);
    await phone.away(false);
  },
  async () => {
    await phone.online(false);
    await whileOffline();
    await phone.wait(chance() * 5000);
    await phone.online(true);
  },
  async () => {
    await phone.shutStore(true);
    await phone.open(new URL(phone.page.url()).pathname);
    await phone.wait(chance() * 8000);
    await phone.shutStore(false);
  },
  async () => {
    note('all access tokens become invalid');
    await game.voidTokens();
  },
];

/** Another player, who is new to the game, gets the phone. */
export async function handOver({ phone, game, note }: Round): Promise<void> {
  const before = (await game.players()).length;
  await phone.close();
  note('another player gets the phone');
  for (const name of ['accessToken', 'guestDevice', 'sessionKind']) {
    await phone.store('secure', name, '');
  }
  await phone.open();
  await phone.until('the new player is signed in', async () => {
    return (await game.players()).length > before;
  });
}

const whole = (text: string | undefined, otherwise: number) =>
  Number.parseInt(text ?? '', 10) || otherwise;

/**
 * Plays a game several times, each time with other random faults. Each round is a test of its own.
 * Its number is the random seed, so that a failed round can be repeated. `npm test` plays `usual`
 * rounds, `npm run chaos` any number.
 */
export function playRounds(
  name: string,
  usual: number,
  play: (round: Round) => Promise<void>,
): void {
  // `phone.until` detects that the app is stuck by the app's clock. This limit only has to be long
  // enough for a busy machine.
  test.setTimeout(15 * 60_000);
  const first = whole(process.env.FIRST_ROUND, 1);
  const rounds = whole(process.env.ROUNDS, usual);
  for (let number = first; number < first + rounds; number += 1) {
    test(`${name}, round ${number}`, async ({ context, game }) => {
      const story: string[] = [];
      const started = Date.now();
      const note = (what: string) => {
        story.push(`${String(Date.now() - started).padStart(6)} ms  ${what}`);
      };
      const chance = seededRandom(name, number);
      const phone = await openPhone(context, game.url, note);
      const troubles = createTroublemaker(game, chance, note);
      try {
        await play({ chance, game, phone, troubles, note });
      } catch (error) {
        if (error instanceof Error) error.message += `\n\nWhat happened:\n${story.join('\n')}`;
        throw error;
      }
    });
  }
}
