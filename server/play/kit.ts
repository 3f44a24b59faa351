import type {
  StarterKit,
  StarterKitItemId,
  StarterKitItemKind,
} from '../../src/contract/guidance.ts';
import { lookById } from '../world/looks.ts';
import { countsOf } from './counts.ts';
import { gainXp } from './experience.ts';
import type { RequestContext } from './requestContext.ts';
import { giveLook } from './wardrobe.ts';

const reward = { xp: 200, lookId: 'firstDaySticker' };

const items: readonly { id: StarterKitItemId; kind: StarterKitItemKind; count: number | null }[] = [
  { id: 'firstCard', kind: 'firstCard', count: null },
  { id: 'openStone', kind: 'stoneOpened', count: null },
  { id: 'pickTarget', kind: 'targetSet', count: null },
  { id: 'pointScan', kind: 'pointScan', count: null },
  { id: 'threeInAlbum', kind: 'albumCells', count: 3 },
  { id: 'openAlbum', kind: 'albumOpened', count: null },
];

export const kitItemIds = items.map(({ id }) => id);

/** The starter kit: the first goals of a new player. */
export function kitRecord({ save }: RequestContext): StarterKit {
  const { done, closedAt, screenSeen } = save.kit;
  const records = items.map((item) => {
    const doneAt = done[item.id] ?? null;
    return { ...item, done: doneAt !== null, doneAt, substituted: false };
  });
  const due = save.walk ? 'afterWalk' : 'show';
  return {
    status: closedAt === null ? 'open' : 'closed',
    done: records.filter((item) => item.done).length,
    total: records.length,
    items: records,
    next: records.find((item) => !item.done)?.id ?? null,
    closedAt,
    screen: closedAt === null || screenSeen ? 'none' : due,
    reward,
  };
}

const mostCells = (albums: RequestContext['save']['albums']): number =>
  Math.max(0, ...Object.values(albums).map(({ cells }) => Object.keys(cells).length));

/** Marks goals as reached. The last one gives the reward. */
export function advanceKit(context: RequestContext, ...reached: StarterKitItemId[]): StarterKit {
  const { save, now, lang } = context;
  const { kit } = save;
  if (kit.closedAt !== null) return { ...kitRecord(context), doneNow: [], scanner: null };
  if (countsOf(save).creatures > 0) reached.push('firstCard');
  if (mostCells(save.albums) >= 3) reached.push('threeInAlbum');
  const doneNow = items.map(({ id }) => id).filter((id) => reached.includes(id) && !kit.done[id]);
  for (const id of doneNow) kit.done[id] = now.toISOString();
  save.walk?.kitDone.push(...doneNow);
  if (items.some(({ id }) => !kit.done[id])) {
    return { ...kitRecord(context), doneNow, scanner: null };
  }
  kit.closedAt = now.toISOString();
  const look = giveLook(save, lookById(reward.lookId), lang);
  // The app's celebration shows the sticker on the scanner.
  save.worn.sticker ??= reward.lookId;
  const scanner = gainXp(save, reward.xp, lang, [look]);
  return { ...kitRecord(context), doneNow, scanner };
}
