import { randomUUID } from 'node:crypto';
import { z } from 'zod';
import { secretHash, secretMatches } from '../auth/secretHash.ts';
import { anonymousEndpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { newSave } from '../store/saveTable.ts';
import { randomGameName } from '../world/gameNames.ts';

const guestKeys = {
  deviceId: z.string().regex(/^yk-[0-9a-f]{32}$/),
  deviceSecret: z.string().min(32).max(256),
};

export const authEndpoints = [
  anonymousEndpoint(
    'POST /v1/auth/guest',
    ({ game, body }) => {
      const known = game.players.byDevice(body.deviceId);
      if (known && !secretMatches(body.deviceSecret, known.deviceSecretHash)) {
        throw new HttpError(401, 'GUEST_SECRET_MISMATCH');
      }
      const id = known?.id ?? randomUUID();
      if (!known) {
        const createdAt = game.now().toISOString();
        game.players.put({
          id,
          guest: true,
          deviceId: body.deviceId,
          deviceSecretHash: secretHash(body.deviceSecret),
          googleSub: null,
          email: null,
          displayName: null,
          createdAt,
          save: {
            ...newSave(createdAt, randomGameName(Math.random)),
            ...(game.administrators && { adminRangeM: null }),
          },
        });
      }
      return { accessToken: game.tokens.issue(id, Date.now()), created: !known };
    },
    { body: guestKeys },
  ),
];
