import type { Game } from '../game.ts';

/** One of the simulated Google accounts of the browser. */
export type Account = { name: string; email: string; sub: string };

export const account = (name: string, id: number): Account => ({
  ...{ name, email: `${name.split(' ')[0]?.toLowerCase()}@example.com` },
  sub: `10000000000000000000${id}`,
});

/** Signs in on another phone. Returns the player's id. */
export async function signInElsewhere(game: Game, { name, email, sub }: Account): Promise<string> {
  const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
  const claims = part({ iss: 'dev-stand-in', sub, email, name });
  await game.control('/v1/auth/google', { idToken: `${part({ alg: 'none' })}.${claims}.unsigned` });
  const player = (await game.players()).find((one) => one.email === email);
  if (!player) throw new Error(`Lost: the server has no player ${name}.`);
  return player.id;
}
