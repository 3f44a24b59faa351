import { z } from 'zod';
import type { Game } from '../game.ts';
import { ApiFault } from '../http/apiFault.ts';

export const playerStateSchema = z.strictObject({
  playerId: z.string().optional(),
  guestDemoEnded: z.boolean().optional(),
  /** Null: an administrator without a wider reach. False: no administrator. */
  adminRangeM: z.union([z.number().min(0), z.null(), z.literal(false)]).optional(),
});

export function setPlayerState(game: Game, state: z.output<typeof playerStateSchema>) {
  return game.transaction(() => {
    const player =
      state.playerId === undefined ? game.players.all().at(-1) : game.players.byId(state.playerId);
    if (!player) throw new ApiFault(404, 'USER_NOT_FOUND');
    const { save } = player;
    if (state.guestDemoEnded !== undefined) save.guestDemoEnded = state.guestDemoEnded;
    if (state.adminRangeM === false) save.adminRangeM = undefined;
    else if (state.adminRangeM !== undefined) save.adminRangeM = state.adminRangeM;
    game.players.put(player);
    return { playerId: player.id };
  });
}
