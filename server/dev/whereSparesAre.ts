import type { Game } from '../game.ts';
import type { Player } from '../store/players.ts';

export type SparePlaces = {
  /** A spare that lies in two places is here twice. `for`: whom a gift is kept for. */
  spares: {
    id: string;
    playerId: string;
    place: 'pouch' | 'gift' | 'shelf';
    for?: string | null;
  }[];
  /** What somebody was given: in which box, and whether the spare has become a card or a better one. */
  boxes: { playerId: string; path: string; spareId: string; isCard: boolean }[];
};

/** Whether a spare that somebody has received is a card there now, and not a spare again. */
function isCardOf(player: Player | null, spareId: string): boolean {
  // Those who only live in the world give on what they get.
  if (!player?.deviceId && !player?.googleSub) return true;
  return Object.values(player.save.creatures).some(({ received }) =>
    received.some(({ id }) => id === spareId),
  );
}

/** Where every spare of the world is, so that a test can tell whether one was lost or doubled. */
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
