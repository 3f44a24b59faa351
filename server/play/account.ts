import type { MeAnswer } from '../../src/contract/account.ts';
import type { GameName } from '../../src/contract/profile.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import { gameNameTexts } from '../world/gameNames.ts';
import { currentAlbumReport } from './albumPages.ts';
import { chargeState } from './charge.ts';
import { scannerState } from './experience.ts';
import { kitRecord } from './kit.ts';
import { fetchHomeStone } from './pouch.ts';
import type { Turn } from './turn.ts';
import { currentTask } from './walkTasks.ts';
import { weekRecord } from './week.ts';

export function gameNameOf({ gameName }: PlayerSave): GameName {
  const texts = gameNameTexts(gameName.adj, gameName.noun);
  return { ...(texts ?? { en: 'Player', ru: 'Игрок' }), ...gameName };
}

/** The player, whole: an absent block would leave an old one on the phone. */
export function meAnswer(turn: Turn): MeAnswer {
  const { player, save, lang } = turn;
  fetchHomeStone(turn);
  const cards = Object.keys(save.creatures).length + Object.keys(save.groundCards).length;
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
        totals: { cards },
        sites: { total: save.met.sites?.length ?? 0 },
        samples: Object.values(save.creatures).reduce((sum, { copies }) => sum + copies, 0),
        firstFound: save.tallies.firstFinds ?? 0,
      },
    },
    invite: null,
    autoAssembled: { cardIds: save.autoAssembled },
    scanner: scannerState(save, lang),
    album: currentAlbumReport(save),
    walkTask: currentTask(turn),
    scanCharge: chargeState(turn),
    starterKit: kitRecord(turn),
    newbieWeek: weekRecord(turn),
  };
}
