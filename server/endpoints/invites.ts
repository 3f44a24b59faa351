import { z } from 'zod';
import { endpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { catchUp } from '../play/catchUp.ts';
import { invitePage, keepInviteGift, redeemInvite } from '../play/invites.ts';

export const inviteEndpoints = [
  endpoint('GET /v1/me/invite', (call) => {
    if (call.player.guest) throw new HttpError(403, 'LOGIN_REQUIRED');
    return invitePage(catchUp(call));
  }),
  endpoint('POST /v1/me/invite/seen', ({ game, player }) => game.invites.setNew(player.id, false)),
  endpoint(
    'POST /v1/me/invite/redeem',
    (call) => redeemInvite(catchUp(call), call.body.code, call.body.deviceId),
    {
      body: {
        code: z.string().regex(/^[A-Za-z0-9]{6}$/),
        deviceId: z
          .string()
          .regex(/^yk-[0-9a-f]{32}$/)
          .optional(),
      },
    },
  ),
  endpoint('POST /v1/me/invite/gifts/:giftId/shown', (call) =>
    keepInviteGift(catchUp(call), call.params.giftId),
  ),
];
