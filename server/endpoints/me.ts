import { endpoint } from '../http/endpoint.ts';
import type { Player } from '../store/players.ts';

function meAnswer({ id, guest, email, displayName, save }: Player) {
  return {
    user: {
      id,
      email,
      displayName,
      gameName: null,
      guest,
      guestDemoEnded: guest && save.guestDemoEnded,
    },
    ...(save.adminRangeM === undefined ? {} : { admin: { scanRangeRadiusM: save.adminRangeM } }),
    progress: {
      collection: { totals: { cards: 0 }, sites: { total: 0 }, samples: 0, firstFound: 0 },
    },
    invite: null,
    scanner: null,
    album: null,
    walkTask: null,
    scanCharge: null,
    starterKit: null,
    newbieWeek: null,
  };
}

export const meEndpoints = [
  endpoint('GET /v1/me', ({ player }) => meAnswer(player)),
  endpoint('DELETE /v1/me', ({ game, player }) => game.players.delete(player.id)),
];
