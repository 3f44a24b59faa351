import { deletedPlayerId, type PlayerSave } from '../store/playerSave.ts';
import { endGiftsOf } from './gifts.ts';
import type { RequestContext } from './requestContext.ts';
import { passOnVisits } from './visits.ts';

/** Other players keep what they received, but no longer see from whom. */
function forget({ creatures }: PlayerSave, playerId: string): void {
  for (const { gift, samples, received } of Object.values(creatures)) {
    if (gift?.fromId === playerId) gift.fromId = deletedPlayerId;
    for (const sample of [...samples, ...received]) {
      if (sample.scannerId === playerId) sample.scannerId = deletedPlayerId;
    }
  }
}

/** Deletes a player, and everything that names the player. */
export function removePlayer(context: RequestContext): void {
  const { game, player } = context;
  endGiftsOf(context);
  game.gifts.forgetFinder(player.id);
  game.trades.forgetFinder(player.id);
  game.spares.forgetFinder(player.id);
  game.invites.forget(player.id);
  passOnVisits(game, player, null);
  for (const other of game.players.all()) forget(other.save, player.id);
  game.pulses = game.pulses.filter(({ playerId }) => playerId !== player.id);
  game.notificationPermission.delete(player.id);
  game.players.delete(player.id);
  game.dropOldData();
}
