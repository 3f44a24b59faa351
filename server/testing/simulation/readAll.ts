import { hearMe } from './hear.ts';
import type { Player } from './player.ts';

export const size = (things: object) => Object.keys(things).length;
export const sum = (counts: number[]) => counts.reduce((total, count) => total + count, 0);

/** Requests everything that the app's screens show. */
export async function readAll(player: Player) {
  const { phone } = player;
  const me = await hearMe(player);
  return {
    me,
    collection: await phone.call('GET /v1/collection', { query: { limit: 5000 } }),
    assemblies: await phone.call('GET /v1/assemblies'),
    badges: (await phone.call('GET /v1/badges')).badges,
    wardrobe: await phone.call('GET /v1/looks'),
    // This request makes simulated players fill their shelves, which changes later responses.
    trades: await phone.call('GET /v1/me/trades'),
    pouch: await phone.call('GET /v1/me/pouch'),
    stones: await phone.call('GET /v1/me/stones'),
    gifts: await phone.call('GET /v1/me/gifts'),
    friends: (await phone.call('GET /v1/me/friends')).friends,
    goal: (await phone.call('GET /v1/me/where-to-look/target')).target,
    invite: player.ledger.guest ? null : await phone.call('GET /v1/me/invite'),
  };
}
export type Read = Awaited<ReturnType<typeof readAll>>;

export const species = ({ collection }: Read) =>
  collection.tracks.find(({ track }) => track === 'SPECIES');
