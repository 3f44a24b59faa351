import { z } from 'zod';
import { endpoint } from '../http/endpoint.ts';
import { meAnswer } from '../play/account.ts';
import { turnOf } from '../play/turn.ts';

export const meEndpoints = [
  endpoint('GET /v1/me', (call) => meAnswer(turnOf(call))),
  endpoint('DELETE /v1/me', ({ game, player }) => game.players.delete(player.id)),
  endpoint(
    'POST /v1/me/auto-assembled/seen',
    ({ player, body }) => {
      const { save } = player;
      save.autoAssembled = save.autoAssembled.filter((id) => !body.cardIds.includes(id));
    },
    { body: { cardIds: z.array(z.string()) } },
  ),
];
