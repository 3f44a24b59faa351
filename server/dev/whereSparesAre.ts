import type { Game } from '../game.ts';
import type { Player } from '../store/players.ts';

export type SparePlaces = {
  /** All spares. An id that is listed twice is an error. `for` is the receiver of a gift. */
  spares: {
    id: string;
    playerId: string;
    place: 'pouch' | 'gift' | 'shelf';
    for?: string | null;
  }[];
  /** Opened gifts and trades. `isCard` is true if the spare has become a new or better card. */
  boxes: { playerId: string; path: string; spareId: string; isCard: boolean }[];
};

/** True if the received spare is part of a card, and not a spare again. */
function isCardOf(player: Player | null, spareId: string): boolean {
  // Simulated players pass on what they receive.
  if (!player?.deviceId && !player?.googleSub) return true;
  return Object.values(player.save.creatures).some(({ received }) =>
    received.some(({ id }) => id === spareId),
  );
}

/** Lists where every spare is, so that tests can find lost and duplicated ones. */
export function whereSparesAre({ players, spares, gifts, trades }: Game): SparePlaces {
  const all = players.all();
  return {
    spares: all.flatMap(({ id: playerId, save }) => [
      ...Object.values(save.creatures).flatMap(({ samples }) =>
        samples.map(({ id }) => ({ id, playerId, place: 'pouch' as const })),
      ),
      ...spares.of(playerId).map(({ sample: { id }, giftId }) => ({
        id,
        playerId,
        place: giftId === null ? ('shelf' as const) : ('gift' as const),
        for: giftId && gifts.byId(giftId)?.receiverId,
      })),
    ]),
    boxes: all.flatMap((player) => [
      ...gifts.openedBy(player.id).map(({ id, code, sampleId, result }) => ({
        playerId: player.id,
        path: code === null ? `/gift/in/${id}` : `/gift/${code}`,
        spareId: sampleId,
        isCard:
          ['newCard', 'gold'].includes(JSON.parse(result ?? '{}').outcome) &&
          isCardOf(player, sampleId),
      })),
      ...trades.of(player.id).map(({ id, givenSampleId, partnerId }) => ({
        playerId: player.id,
        path: `/trade-box/${id}`,
        spareId: givenSampleId,
        isCard: isCardOf(all.find((one) => one.id === partnerId) ?? null, givenSampleId),
      })),
    ]),
  };
}
