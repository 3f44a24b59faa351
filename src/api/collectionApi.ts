import type { CollectionAnswer } from '@/contract/album';
import type { BadgesAnswer } from '@/contract/badges';
import type { AssembliesAnswer, Card } from '@/contract/card';
import type { LooksAnswer } from '@/contract/looks';
import { apiPath, apiQuery } from './apiPath';
import { foldAnswer } from './foldAnswer';
import { albumReadTicket, applyCollectionAlbums } from './stores/albumStore';
import { applyWornLook, markScannerLooksSeen, scannerLookTicket } from './stores/scannerStore';
import { get, post, tell } from './verbs';

async function getCollection(limit = 200): Promise<CollectionAnswer> {
  const ticket = albumReadTicket();
  const answer = await get<CollectionAnswer>(`/v1/collection${apiQuery({ limit })}`);
  foldAnswer({ album: () => applyCollectionAlbums(answer.albums, ticket) });
  return answer;
}

async function getLooks(): Promise<LooksAnswer> {
  const ticket = scannerLookTicket();
  const answer = await get<LooksAnswer>('/v1/looks');
  foldAnswer({
    wornLook: () => {
      if (ticket === scannerLookTicket()) applyWornLook(answer.deviceLook);
    },
  });
  return answer;
}

async function wearLook(lookId: string): Promise<LooksAnswer> {
  const answer = await post<LooksAnswer>('/v1/looks/wear', { lookId });
  foldAnswer({ wornLook: () => applyWornLook(answer.deviceLook) });
  return answer;
}

async function markLooksSeen(): Promise<unknown> {
  const answer = await post('/v1/looks/seen');
  foldAnswer({ looksSeen: markScannerLooksSeen });
  return answer;
}

export const collectionApi = {
  getCollection,
  getAssemblies: () => get<AssembliesAnswer>('/v1/assemblies'),
  markAutoAssembledSeen: (cardIds: string[]) => post('/v1/me/auto-assembled/seen', { cardIds }),
  getCard: async (cardId: string) => get<Card>(apiPath`/v1/cards/${cardId}`),

  getBadges: () => get<BadgesAnswer>('/v1/badges'),
  markBadgesSeen: () => tell('/v1/badges/seen', {}),
  getLooks,
  wearLook,
  markLooksSeen,
};
