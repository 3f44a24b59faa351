import type { MeAnswer } from '../../src/contract/account.ts';
import { currentAlbumReport } from './albumPages.ts';
import { chargeState } from './charge.ts';
import { countsOf } from './counts.ts';
import { scannerState } from './experience.ts';
import { inviteBlock } from './invites.ts';
import { kitRecord } from './kit.ts';
import { gameNameOf } from './names.ts';
import type { Turn } from './turn.ts';
import { tellTask } from './walkTasks.ts';
import { weekRecord } from './week.ts';

/** All data of the player. The app would keep the old value of a missing field. */
export function meAnswer(turn: Turn): MeAnswer {
  const { player, save, lang } = turn;
  const { cards, creatures, sites, scans, firstFinds } = countsOf(save);
  return {
    user: {
      id: player.id,
      email: player.email,
      displayName: player.displayName,
      gameName: gameNameOf(save),
      guest: player.guest,
      guestDemoEnded: player.guest && save.guestDemoEnded,
    },
    ...(save.adminRangeM === undefined ? {} : { admin: { scanRangeRadiusM: save.adminRangeM } }),
    progress: {
      collection: {
        totals: { cards, creatures },
        sites: { total: sites },
        samples: scans,
        firstFound: firstFinds,
      },
    },
    invite: inviteBlock(turn),
    autoAssembled: { cardIds: save.autoAssembled },
    scanner: scannerState(save, lang),
    album: turn.game.hasAlbums ? currentAlbumReport(save) : null,
    walkTask: tellTask(turn),
    scanCharge: chargeState(turn),
    starterKit: kitRecord(turn),
    newbieWeek: weekRecord(turn),
  };
}
