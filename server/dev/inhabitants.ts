import { randomUUID } from 'node:crypto';
import { HttpError } from '../http/httpError.ts';
import { sendGift } from '../play/gifts.ts';
import { missingInAlbum } from '../play/goals.ts';
import { daysInField, newInhabitant } from '../play/inhabitants.ts';
import { contextForPlayer, newId, type RequestContext } from '../play/requestContext.ts';
import { makeTrade, shelve } from '../play/trades.ts';
import type { SavedCreature, SavedSample } from '../store/playerSave.ts';
import { placeNameOf } from '../store/saveTable.ts';
import { type Genus, genera, genusById } from '../world/genera.ts';
import { receive } from './fillCollection.ts';

function spareOf(context: RequestContext, card: SavedCreature): SavedSample {
  const spare: SavedSample = {
    id: newId('sample'),
    kind: card.kind === 'CONFIRMED' ? 'FIND' : 'RECONSTRUCTION',
    finish: card.finish,
    foundAt: context.now.toISOString(),
    place: placeNameOf(card.siteId),
  };
  card.samples.push(spare);
  return spare;
}

/** The requested creature, or one that the player lacks, first of all from the current album. */
function wantedBy(context: RequestContext, taxonId: string | undefined) {
  const genus =
    taxonId === undefined
      ? (missingInAlbum(context)?.genera[0] ?? genera.find(({ id }) => !context.save.creatures[id]))
      : genusById(taxonId);
  if (!genus) throw new HttpError(404, 'TAXON_NOT_FOUND');
  return genus;
}

function findTwice(context: RequestContext, genus: Genus): SavedSample {
  receive(context, genus);
  return spareOf(context, context.save.creatures[genus.id]!);
}

export function receiveSpares(context: RequestContext, taxonIds: string[]): void {
  for (const id of taxonIds) findTwice(context, wantedBy(context, id));
}

export function receiveLatest({ game, save }: RequestContext, way: 'gift' | 'trade'): void {
  const [latest] = Object.values(save.creatures).sort((a, b) =>
    b.firstFoundAt.localeCompare(a.firstFoundAt),
  );
  if (!latest) throw new HttpError(409, 'NO_CREATURE');
  const giver = newInhabitant(game, randomUUID());
  Object.assign(giver.save.gameName, { adj: 'amber', noun: 'heron' });
  const gift = { ...(way === 'trade' && { kind: way }), fromId: giver.id };
  const elsewhere = { lat: null, lng: null, siteId: null, weather: null, moment: null };
  Object.assign(latest, { ...elsewhere, gift } satisfies Partial<SavedCreature>);
}

type Present = 'link' | 'friend' | 'trade';

/** A new simulated player gives the player a creature: by link, as a friend, or in a trade. */
export function present(context: RequestContext, way: Present, taxonId?: string): object {
  const { game, player, save, now } = context;
  const genus = wantedBy(context, taxonId);
  const giver = contextForPlayer(context, newInhabitant(game, randomUUID()));
  const spare = findTwice(giver, genus);
  if (way === 'link') {
    const { gift } = sendGift(giver, spare.id, null);
    return { code: gift.code, link: gift.link };
  }
  if (way === 'friend') {
    game.friends.join(player.id, giver.player.id, now.toISOString());
    return { giftId: sendGift(giver, spare.id, player.id).gift.id };
  }
  const own = Object.values(save.creatures).find(({ taxonId }) => taxonId !== genus.id);
  if (!own) throw new HttpError(409, 'NO_CREATURE');
  const guest = player.guest;
  const days = save.met.days;
  // Trading needs an account and several days of play.
  Object.assign(player, { guest: false });
  save.met.days = daysInField;
  const { id: partnerSampleId } = spareOf(context, own);
  shelve(context, partnerSampleId);
  Object.assign(player, { guest });
  save.met.days = days ?? [];
  makeTrade(giver, { partnerSampleId, sampleId: spare.id, idempotencyKey: newId('trade') });
  return {};
}
