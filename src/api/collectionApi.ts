import type { CollectionAnswer } from '@/contract/album';
import type { LooksAnswer } from '@/contract/looks';
import { onPlayerChange } from '@/session/sessionStore';
import { applyResponse } from './applyResponse';
import { get, post } from './client';
import { albumReadTicket, applyCollectionAlbums } from './stores/albumStore';
import { applyWornLook, markScannerLooksSeen, scannerLookTicket } from './stores/scannerStore';

let latest: { text: string; value: unknown } | null = null;
onPlayerChange(() => {
  latest = null;
});

/**
 * Returns the same object again for the same text: parsing and comparing a large collection blocks a
 * slow phone for up to a second.
 */
function parseCollection(text: string): unknown {
  if (text !== latest?.text) latest = { text, value: JSON.parse(text) };
  return latest.value;
}

async function getCollection(limit = 200): Promise<CollectionAnswer> {
  const ticket = albumReadTicket();
  const answer = await get('/v1/collection', { query: { limit }, parse: parseCollection });
  applyResponse({ album: () => applyCollectionAlbums(answer.albums, ticket) });
  return answer;
}

async function getLooks(): Promise<LooksAnswer> {
  const ticket = scannerLookTicket();
  const answer = await get('/v1/looks');
  applyResponse({
    wornLook: () => {
      if (ticket === scannerLookTicket()) applyWornLook(answer.deviceLook);
    },
  });
  return answer;
}

async function wearLook(lookId: string): Promise<LooksAnswer> {
  const answer = await post('/v1/looks/wear', { body: { lookId } });
  applyResponse({ wornLook: () => applyWornLook(answer.deviceLook) });
  return answer;
}

async function markLooksSeen(): Promise<unknown> {
  const answer = await post('/v1/looks/seen');
  applyResponse({ looksSeen: markScannerLooksSeen });
  return answer;
}

export const collectionApi = {
  getCollection,
  getAssemblies: () => get('/v1/assemblies'),
  markAutoAssembledSeen: (cardIds: string[]) =>
    post('/v1/me/auto-assembled/seen', { body: { cardIds } }),
  getCard: (cardId: string) => get('/v1/cards/:cardId', { params: { cardId } }),

  getBadges: () => get('/v1/badges'),
  markBadgesSeen: () => post('/v1/badges/seen', { noContent: true }),
  getLooks,
  wearLook,
  markLooksSeen,
};
