import { z } from 'zod';
import type { StoneOpenAnswer } from '../../src/contract/pouch.ts';
import { ApiFault } from '../http/apiFault.ts';
import { endpoint } from '../http/endpoint.ts';
import { cardIn } from '../play/cards.ts';
import { kitRecord } from '../play/kit.ts';
import { pouchAnswer, pouchSummary, stonesAnswer } from '../play/pouch.ts';
import { openStone, studyCreature } from '../play/pouchActions.ts';
import { checkAccount } from '../play/turn.ts';
import { turnOf } from '../play/turnOf.ts';

export const pouchEndpoints = [
  endpoint('GET /v1/me/pouch', (call) => pouchAnswer(turnOf(call))),
  endpoint('GET /v1/me/stones', (call) => stonesAnswer(turnOf(call).save)),

  endpoint('POST /v1/me/pouch/stones/:stoneId/open', (call) => {
    const turn = turnOf(call);
    const { game, player, save } = turn;
    const { stoneId } = call.params;
    const earlier = game.openedStones.find(player.id, stoneId) as StoneOpenAnswer | null;
    if (earlier) {
      const { starterKit: kit } = earlier;
      return {
        ...earlier,
        pouch: pouchSummary(save),
        // The starter kit may have advanced since.
        starterKit: kit && { ...kitRecord(turn), doneNow: kit.doneNow, scanner: kit.scanner },
        replayed: true,
      };
    }
    checkAccount(turn, { action: 'openStone', stoneId });
    const stone = save.stones.find(({ id }) => id === stoneId);
    if (!stone) throw new ApiFault(404, 'STONE_NOT_FOUND');
    const answer = openStone(turn, stone);
    game.openedStones.keep(player.id, stoneId, answer);
    return answer;
  }),

  endpoint(
    'POST /v1/me/pouch/samples/:cardId/study',
    (call) => {
      const turn = turnOf(call);
      checkAccount(turn);
      const card = cardIn(turn.save, turn.save.creatures, call.params.cardId);
      if (!card) throw new ApiFault(404, 'CARD_NOT_FOUND');
      return studyCreature(turn, card, call.body.targetStep);
    },
    { body: { targetStep: z.literal([2, 3]) } },
  ),
];
