import type { MeAnswer } from '../../src/contract/account.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import { currentAlbumReport } from './albumPages.ts';
import { chargeState } from './charge.ts';
import { scannerState } from './experience.ts';
import { inviteBlock } from './invites.ts';
import { kitRecord } from './kit.ts';
import { gameNameOf } from './names.ts';
import { fetchHomeStone } from './pouch.ts';
import type { Turn } from './turn.ts';
import { tellTask } from './walkTasks.ts';
import { weekRecord } from './week.ts';
import { completeOvernight } from './whileAway.ts';

/** Everything that was ever found of creatures, single parts included. */
function samplesFound({ creatures, assemblies, sites }: PlayerSave): number {
  const whole = Object.values(creatures).map(
    ({ copies, pieces, parts }) => copies - 1 + Math.max(pieces, parts.length),
  );
  const parts = Object.values(assemblies).map((assembly) => assembly.parts.length);
  const inPieces = Object.values(sites).map(({ begun }) =>
    begun && !assemblies[begun.taxonId] && !creatures[begun.taxonId] ? begun.samples : 0,
  );
  return [...whole, ...parts, ...inPieces].reduce((sum, count) => sum + count, 0);
}

/** The player, whole: an absent block would leave an old one on the phone. */
export function meAnswer(turn: Turn): MeAnswer {
  const { player, save, lang } = turn;
  fetchHomeStone(turn);
  completeOvernight(turn);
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
        samples: samplesFound(save),
        firstFound: save.tallies.firstFinds ?? 0,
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
