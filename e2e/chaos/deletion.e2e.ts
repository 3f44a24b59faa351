import { pick } from '../../server/world/chance.ts';
import { expect, test } from '../game.ts';
import { button, googleButton } from '../steps.ts';
import { type Account, account } from './accounts.ts';
import { commonFaults, playRounds, type Round } from './rounds.ts';

// These tests do not need the map. The list of points is faster.
test.use({ build: 'plain' });

const mary = account('Mary Anning', 1);
const wang = account('Wang Xiaoping', 3);

/** The profile shows only the account of the signed-in player. */
const isSignedIn = ({ phone }: Round, { email }: Account) =>
  phone.page.getByText(email, { exact: true }).isVisible();

/** After a fault has made all access tokens invalid, the app notices it with its next request. */
async function hasValidToken({ game, phone }: Round): Promise<boolean> {
  const authorization = `Bearer ${await phone.stored('secure', 'accessToken')}`;
  const answer = await fetch(`${game.url}/v1/me`, { headers: { authorization } }).catch(() => null);
  return answer?.status !== 401;
}

async function pressSignOut({ phone: { page, press } }: Round): Promise<void> {
  await press(button(page, 'Sign out'));
  await press(page.getByRole('dialog').getByRole('button', { name: 'Sign out' }));
}

async function pressGoogle({ phone: { page, press } }: Round, { name }: Account): Promise<void> {
  await press(googleButton(page));
  await press(page.getByText(name));
}

async function pressDelete({ phone: { page, press }, note }: Round): Promise<void> {
  note('delete the account');
  await press(button(page, 'Delete account'));
  await press(button(page, 'Delete permanently'));
}

/** Signs in, whoever is signed in now, with as many attempts as it takes. */
async function signIn(round: Round, player: Account): Promise<void> {
  const { phone } = round;
  await phone.until(`${player.name} is signed in`, async () => {
    await phone.press(button(phone.page, 'To the map'));
    await phone.press(phone.page.getByRole('tab', { name: 'Profile', selected: false }));
    if ((await isSignedIn(round, player)) && (await hasValidToken(round))) return true;
    await pressSignOut(round);
    await pressGoogle(round, player);
    return false;
  });
}

/** Gives the player XP, and adds an entry to the phone's log. */
async function play({ game, phone, note }: Round, { name, email }: Account): Promise<void> {
  await phone.close();
  const player = (await game.players()).find((one) => one.email === email);
  await game.control('/dev/player', { playerId: player?.id, totalXp: 7 });
  const entry = { id: name, at: Date.now(), text: name };
  await phone.store('file', 'activityLog.json', JSON.stringify([entry]));
  note(`${name} gets 7 XP`);
  await phone.open('/profile');
}

playRounds('deleting an account', 3, async (round) => {
  const { chance, game, phone, troubles, note } = round;
  await phone.open('/profile');
  await signIn(round, mary);
  await play(round, mary);
  await phone.until('the account can be deleted', () =>
    button(phone.page, 'Delete account').isVisible(),
  );

  if (chance() < 0.8) await troubles.stir(['/v1/me', '/v1/*']);
  // The erasure on the phone then fails, but the deletion does not.
  const isStoreShut = chance() < 0.3;
  if (isStoreShut) await phone.shutStore(true);
  await pressDelete(round);
  const events = [
    () => pressSignOut(round),
    () => pressSignOut(round),
    () => pressGoogle(round, wang),
    () => pressDelete(round),
    () => phone.open('/profile'),
    ...commonFaults(round),
  ];
  for (let more = true; more; more = chance() < 0.7) {
    await phone.wait(chance() ** 3 * 10_000);
    await pick(events, chance)();
  }
  if (isStoreShut) await phone.shutStore(false);
  if (chance() < 0.5) await troubles.calm();
  await signIn(round, wang);
  await play(round, wang);
  await troubles.calm();
  await phone.wait(30_000);
  await phone.open('/profile');
  await phone.until('Wang is still signed in', () => isSignedIn(round, wang));
  await phone.wait(5000);

  const log = (await phone.stored('file', 'activityLog.json')) ?? '';
  expect(log, 'the log on the phone').toContain(wang.name);
  expect(log, 'the log on the phone').not.toContain(mary.name);
  const players = await game.players();
  note(JSON.stringify(players));
  const xpOf = ({ email }: Account) => players.find((one) => one.email === email)?.totalXp;
  expect(xpOf(wang), 'what Wang has').toBe(7);
  // The deletion may not have reached the server.
  expect([undefined, 7], 'what Mary has').toContain(xpOf(mary));
});
