import { z } from 'zod';
import type { CollectionTrack } from '../../src/contract/album.ts';
import type { Card, Track } from '../../src/contract/card.ts';
import { endpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { collectionAlbums } from '../play/albumPages.ts';
import { assemblyRecord, cardIn, creatureCard, creatureCardDetail } from '../play/cards.ts';
import { catchUp } from '../play/catchUp.ts';
import { countsOf } from '../play/counts.ts';
import { groundCard } from '../play/groundCards.ts';
import { tiers } from '../world/finish.ts';
import { inQuery } from './checks.ts';

const mostItems = 5000;

function trackOf(track: Track, cards: Card[], limit: number): CollectionTrack {
  const copies = cards.reduce((sum, card) => sum + card.copies, 0);
  const countKind = (kind: Card['kind']) => cards.filter((card) => card.kind === kind).length;
  const byRarity = Object.fromEntries(
    tiers.map((tier) => [tier, cards.filter(({ rarity }) => rarity === tier).length]),
  );
  return {
    track,
    cards: cards.length,
    copies,
    duplicates: copies - cards.length,
    byKind: { CONFIRMED: countKind('CONFIRMED'), INFERRED: countKind('INFERRED') },
    byRarity: byRarity as CollectionTrack['byRarity'],
    items: cards.slice(0, limit),
    hasMore: cards.length > limit,
  };
}

const newestFirst = (a: Card, b: Card) => b.firstFoundAt.localeCompare(a.firstFoundAt);

export const collectionEndpoints = [
  endpoint(
    'GET /v1/collection',
    (call) => {
      const context = catchUp(call);
      const { creatures, groundCards } = context.save;
      const limit = Math.min(mostItems, call.query.limit ?? 200);
      const species = Object.values(creatures)
        .map((card) => creatureCard(context, card))
        .sort(newestFirst);
      const ground = Object.values(groundCards).map((card) => groundCard(context, card));
      const ofTrack = (track: Track) =>
        ground.filter((card) => card.track === track).sort(newestFirst);
      return {
        totals: { cards: countsOf(context.save).cards },
        tracks: [
          trackOf('SPECIES', species, limit),
          trackOf('STRATUM', ofTrack('STRATUM'), limit),
          trackOf('PLACE', ofTrack('PLACE'), limit),
        ],
        ...(context.game.hasAlbums ? { albums: collectionAlbums(context) } : {}),
      };
    },
    { query: { limit: inQuery(z.int().min(1)).optional() } },
  ),

  endpoint('GET /v1/assemblies', (call) => {
    const items = Object.values(catchUp(call).save.assemblies)
      .sort((a, b) => b.updatedAt.localeCompare(a.updatedAt))
      .map((assembly) => assemblyRecord(assembly, null));
    return { total: items.length, items };
  }),

  endpoint('GET /v1/cards/:cardId', (call) => {
    const context = catchUp(call);
    const { save } = context;
    const { cardId } = call.params;
    const creature = cardIn(save, save.creatures, cardId);
    if (creature) return creatureCardDetail(context, creature);
    const ground = cardIn(save, save.groundCards, cardId);
    if (ground) return groundCard(context, ground);
    throw new HttpError(404, 'CARD_NOT_FOUND');
  }),
];
