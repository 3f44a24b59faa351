import { pick } from '../../server/world/chance.ts';
import { levelOf } from '../../server/world/levels.ts';
import { expect, test } from '../game.ts';
import { button, googleButton } from '../steps.ts';
import { type Account, account, signInElsewhere } from './accounts.ts';
import { commonFaults, playRounds, type Round } from './rounds.ts';

// These tests do not need the map. The list of points is faster.
test.use({ build: 'plain' });

/**
 * A player with a Google account, the XP collected on all phones, and whether this phone's log must
 * mention it.
 */
type Person = Account & { xp: number; logged: boolean };

const person = (name: string, id: number): Person => ({
  ...account(name, id),
  ...{ xp: 0, logged: false },
});

const signInPaths = ['/v1/auth/guest', '/v1/auth/google', '/v1/auth/google/link', '/v1/auth/*'];
const paths = [...signInPaths, ...signInPaths, '/v1/me'];

/** Gives the account XP from another phone. */
async function playElsewhere({ game, note }: Round, person: Person, xp: number): Promise<void> {
  const playerId = await signInElsewhere(game, person);
  await game.control('/dev/player', { playerId, totalXp: xp });
  person.xp += xp;
  note(`${person.name} gets ${xp} XP on another phone`);
}

/** Gives XP to the player on this phone, and adds an entry to the phone's log. */
async function playHere({ game, phone, note }: Round, person: Person, xp: number): Promise<void> {
  await phone.close();
  // Find the player by the owner of the storage, since the access token may be invalid.
  const ids: string[] = JSON.parse((await phone.stored('secure', 'storageOwner')) ?? '[]');
  const player = (await game.players()).findLast(({ id }) => ids.includes(id));
  if (!player) throw new Error('Lost: the server does not have the player of this phone.');
  await game.control('/dev/player', { playerId: player.id, totalXp: player.totalXp + xp });
  person.xp += xp;
  note(`${person.name} gets ${xp} XP`);
  const entries = JSON.parse((await phone.stored('file', 'activityLog.json')) ?? 'null') ?? [];
  const entry = { id: `${person.name} ${person.xp}`, at: Date.now(), text: person.name };
  await phone.store('file', 'activityLog.json', JSON.stringify([entry, ...entries]));
  person.logged = true;
  await phone.open('/profile');
}

const isShown = async ({ phone: { page } }: Round, what: 'profile' | 'account' | 'google') => {
  if (what === 'google') return googleButton(page).isVisible();
  if (what === 'account') return button(page, 'Sign out').isVisible();
  return page.getByRole('heading', { name: 'Settings' }).isVisible();
};

/**
 * Presses the Google button, if it is visible, and chooses the account. Does not wait for the
 * sign-in.
 */
async function pressGoogle(round: Round, { name }: Person): Promise<void> {
  const { phone, note } = round;
  if (!(await isShown(round, 'google'))) return;
  note(`${name} signs in`);
  await phone.press(googleButton(phone.page));
  await phone.press(phone.page.getByText(name));
}

/** "Saved" and "Put together" can cover the profile, and lead to the map. */
async function goToProfile({ phone }: Round): Promise<void> {
  await phone.press(button(phone.page, 'To the map'));
  await phone.press(phone.page.getByRole('tab', { name: 'Profile', selected: false }));
}

/** Signs in, with as many attempts as it takes. */
async function signIn(round: Round, person: Person): Promise<void> {
  const { phone } = round;
  await phone.open('/profile');
  await phone.until(`${person.name} is signed in`, async () => {
    await goToProfile(round);
    if (await isShown(round, 'account')) return true;
    await pressGoogle(round, person);
    return false;
  });
}

/** Does one random thing that can interfere with a sign-in. */
async function disturb(round: Round, person: Person): Promise<void> {
  const { chance, phone } = round;
  const things: (() => Promise<void>)[] = [
    () => pressGoogle(round, person),
    () => pressGoogle(round, person),
    () => phone.open('/profile'),
    ...commonFaults(round),
  ];
  await pick(things, chance)();
  await phone.wait(chance() ** 3 * 30_000);
}

/** Compares the server's data of each player with what the phone and its log show. */
async function check(round: Round, player: Person, other: Person): Promise<void> {
  const { game, phone } = round;
  const held = (await game.players()).filter(({ totalXp }) => totalXp > 0);
  const collected = [player, other].filter(({ xp }) => xp > 0);
  const byEmail = (list: { email: string | null }[]) => list.map(({ email }) => email).sort();
  expect(byEmail(held), 'who has collected something').toEqual(byEmail(collected));
  for (const { email, xp } of collected) {
    expect(held.find((one) => one.email === email)?.totalXp, `what ${email} has`).toBe(xp);
  }

  const { level, xpToNext } = levelOf(player.xp);
  const shown = phone.page.getByLabel(`To level ${level + 1}. ${xpToNext} XP`);
  await phone.until(`the profile shows ${player.xp} XP`, async () => {
    await goToProfile(round);
    // The token may have become invalid in the meantime.
    if (!(await isShown(round, 'account'))) await pressGoogle(round, player);
    return shown.isVisible();
  });
  const log = (await phone.stored('file', 'activityLog.json')) ?? '';
  expect(log.includes(player.name), `the log tells of ${player.name}`).toBe(player.logged);
  expect(log, 'entries in the log').not.toContain(other.name);
}

/** Signs out, so that another player can use the phone. */
async function signOut(round: Round): Promise<void> {
  const { phone } = round;
  const dialog = phone.page.getByRole('dialog');
  await phone.until('signed out', async () => {
    await goToProfile(round);
    await phone.press(button(phone.page, 'Sign out'));
    await phone.press(dialog.getByRole('button', { name: 'Sign out' }));
    return isShown(round, 'google');
  });
}

playRounds('signing in', 5, async (round) => {
  const { chance, phone, troubles } = round;
  const mary = person('Mary Anning', 1);
  const wang = person('Wang Xiaoping', 3);
  const stir = async (most: number) => {
    for (let i = 0; i < most; i += 1) if (chance() < 0.6) await troubles.stir(paths);
  };
  /** Random events can interrupt the sign-in before it is complete. */
  const signInWithTroubles = async (player: Person) => {
    for (let i = 0; i < 4; i += 1) {
      await stir(1);
      await disturb(round, player);
    }
    await troubles.calm();
    await signIn(round, player);
  };
  if (chance() < 0.5) await playElsewhere(round, mary, 500);
  if (chance() < 0.5) await playElsewhere(round, wang, 2000);

  await stir(2);
  await phone.open('/profile');
  await phone.until('a new player is signed in', () => isShown(round, 'profile'));
  await playHere(round, mary, 7);
  await signInWithTroubles(mary);
  await check(round, mary, wang);
  if (chance() < 0.5) return;

  await signOut(round);
  const next = pick([mary, wang], chance);
  await signInWithTroubles(next);
  if (next === wang) mary.logged = false;
  await playHere(round, next, 30);
  await check(round, next, next === mary ? wang : mary);
});
