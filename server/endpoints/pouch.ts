import { z } from 'zod';
import type { StoneOpenAnswer } from '../../src/contract/pouch.ts';
import { endpoint } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { cardIn } from '../play/cards.ts';
import { catchUp } from '../play/catchUp.ts';
import { kitRecord } from '../play/kit.ts';
import { pouchAnswer, pouchSummary, stonesAnswer } from '../play/pouch.ts';
import { openStone, studyCreature } from '../play/pouchActions.ts';
import { checkAccount } from '../play/requestContext.ts';

export const pouchEndpoints = [
  endpoint('GET /v1/me/pouch', (call) => pouchAnswer(catchUp(call))),
  endpoint('GET /v1/me/stones', (call) => stonesAnswer(catchUp(call).save)),

  endpoint('POST /v1/me/pouch/stones/:stoneId/open', (call) => {
    const context = catchUp(call);
    const { game, player, save } = context;
    const { stoneId } = call.params;
    const earlier = game.openedStones.find(player.id, stoneId) as StoneOpenAnswer | null;
    if (earlier) {
      const { starterKit: kit } = earlier;
      return {
        ...earlier,
        pouch: pouchSummary(save),
        // The starter kit may have advanced since.
        starterKit: kit && { ...kitRecord(context), doneNow: kit.doneNow, scanner: kit.scanner },
        replayed: true,
      };
    }
    checkAccount(context, { action: 'openStone', stoneId });
    const stone = save.stones.find(({ id }) => id === stoneId);
    if (!stone) throw new HttpError(404, 'STONE_NOT_FOUND');
    const answer = openStone(context, stone);
    game.openedStones.keep(player.id, stoneId, answer);
    return answer;
  }),

  endpoint(
    'POST /v1/me/pouch/samples/:cardId/study',
    (call) => {
      const context = catchUp(call);
      const card = cardIn(context.save, context.save.creatures, call.params.cardId);
      if (!card) throw new HttpError(404, 'CARD_NOT_FOUND');
      return studyCreature(context, card, call.body.targetStep);
    },
    { body: { targetStep: z.literal([2, 3]) } },
  ),
];
