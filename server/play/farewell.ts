import { nobody, type PlayerSave } from '../store/playerSave.ts';
import { endGiftsOf } from './gifts.ts';
import type { Turn } from './turn.ts';
import { passOnVisits } from './visits.ts';

/** Others keep what they were given, but no longer know from whom. */
function forget({ creatures }: PlayerSave, playerId: string): void {
  for (const { gift, samples, received } of Object.values(creatures)) {
    if (gift?.fromId === playerId) gift.fromId = nobody;
    for (const sample of [...samples, ...received]) {
      if (sample.scannerId === playerId) sample.scannerId = nobody;
    }
  }
}

/** A player goes for good, and nothing that names this player stays behind. */
export function leaveGame(turn: Turn): void {
  const { game, player } = turn;
  endGiftsOf(turn);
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
