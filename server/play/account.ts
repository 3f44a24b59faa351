import type { MeAnswer } from '../../src/contract/account.ts';
import { currentAlbumReport } from './albumPages.ts';
import { chargeState } from './charge.ts';
import { countsOf } from './counts.ts';
import { scannerState } from './experience.ts';
import { inviteBlock } from './invites.ts';
import { kitRecord } from './kit.ts';
import { gameNameOf } from './names.ts';
import type { RequestContext } from './requestContext.ts';
import { tellTask } from './walkTasks.ts';
import { weekRecord } from './week.ts';

/** All data of the player. The app would keep the old value of a missing field. */
export function meAnswer(context: RequestContext): MeAnswer {
  const { player, save, lang } = context;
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
    invite: inviteBlock(context),
    autoAssembled: { cardIds: save.autoAssembled },
    scanner: scannerState(save, lang),
    album: context.game.hasAlbums ? currentAlbumReport(save) : null,
    walkTask: tellTask(context),
    scanCharge: chargeState(context),
    starterKit: kitRecord(context),
    newbieWeek: weekRecord(context),
  };
}
