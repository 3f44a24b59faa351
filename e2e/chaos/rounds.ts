import { type Chance, seededChance } from '../../server/world/chance.ts';
import { type Game, test } from '../game.ts';
import { openPhone, type Phone } from './phone.ts';
import { createTroublemaker, type Troublemaker } from './troublemaker.ts';

export type Round = {
  /** The dice of this round: the same ones each time it is played. */
  chance: Chance;
  game: Game;
  phone: Phone;
  troubles: Troublemaker;
  /** What happens, for whoever has to find out why a round was lost. */
  note: (what: string) => void;
};

/** What happens to every phone: it is put away, without network, starts in a bad moment, or its session ends. */
export const everydayTroubles = (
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
    note('no token is good any more');
    await game.voidTokens();
  },
];

/** The phone is given to somebody who has never played. */
export async function handOver({ phone, game, note }: Round): Promise<void> {
  const before = (await game.players()).length;
  await phone.close();
  note('somebody else plays');
  for (const name of ['accessToken', 'guestDevice', 'sessionKind']) {
    await phone.store('secure', name, '');
  }
  await phone.open();
  await phone.until('the next player is there', async () => {
    return (await game.players()).length > before;
  });
}

const whole = (text: string | undefined, otherwise: number) =>
  Number.parseInt(text ?? '', 10) || otherwise;

/**
 * Plays a game over and over, each time with other troubles. A round is a test by itself, named by its
 * number, and the number makes its dice: whatever goes wrong can be played again. `usual` rounds belong
 * to `npm test`; `npm run chaos` plays as many as it is told.
 */
export function playRounds(
  name: string,
  usual: number,
  play: (round: Round) => Promise<void>,
): void {
  // Whether something is stuck is told by the app's clock, not by that of a busy machine.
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
      const chance = seededChance(name, number);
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
