import { complete } from '@/contract/complete';
import {
  type NewbieGift,
  type NewbieGiftKind,
  type NewbieWeek,
  newbieWeek,
  type StarterKit,
  type WeekScreenPending,
} from '@/contract/guidance';
import type { LevelUnlock, ScannerState } from '@/contract/scanner';
import { devKit } from './kitCases';
import { caseFamily, memberOf } from './memberOf';
import { devScanner } from './scannerCase';

export const isDevNewbieKitSheetCase = memberOf(['kitSheet1', 'kitSheetOff']);

const cells = 7;
const schedule: [cell: number, kind: NewbieGiftKind, xp?: number][] = [
  [2, 'signal'],
  [3, 'shinyNext'],
  [4, 'xp', 100],
  [5, 'cosmetic'],
  [6, 'xp', 100],
  [7, 'weekScreen', 200],
];

const summary: WeekScreenPending = { days: cells, creatures: 9, shiny: 2, km: 6.4, oldest: null };

type WeekOptions = { todayCounted?: boolean; showOnMap?: boolean; waiting?: number[] };

/** The first week with the given number of days filled. */
export function devWeek(filled: number, options: WeekOptions = {}): NewbieWeek {
  const { todayCounted = false, showOnMap = filled >= 2, waiting = [] } = options;
  const stateOf = (cell: number): NewbieGift['state'] => {
    if (cell > filled) return 'ahead';
    return waiting.includes(cell) ? 'waiting' : 'given';
  };
  return complete(newbieWeek, {
    filled,
    todayCounted,
    gifts: schedule.map(([cell, kind, xp]) => ({ cell, kind, xp, state: stateOf(cell) })),
    showOnMap,
    screenPending: filled >= cells ? summary : null,
  });
}

type DevNewbieOverride = {
  week: NewbieWeek | null;
  /** A cell that is about to be filled, with its animation. */
  pendingFill: number | null;
  noAlbum: boolean;
  adminRangeM: number | null;
  openSheet: boolean;
};

const override = (changes: Partial<DevNewbieOverride> = {}): DevNewbieOverride => ({
  week: null,
  pendingFill: null,
  noAlbum: false,
  adminRangeM: null,
  openSheet: false,
  ...changes,
});

const today = { todayCounted: true };
const firstDay = () => override({ week: devWeek(1, { ...today, showOnMap: false }) });
const onMap = (filled: number, changes?: Partial<DevNewbieOverride>) =>
  override({ week: devWeek(filled, today), ...changes });

export const [DEV_NEWBIE_CASES, isDevNewbieCase, devNewbieOverride] = caseFamily({
  mapOff: override,
  mapDay1: firstDay,
  map2: () => onMap(2),
  map6: () => onMap(6),
  map7Pending: () => onMap(7),
  mapFill: () => onMap(3, { pendingFill: 3 }),
  mapHint: () => onMap(2),
  mapAdmin: () => onMap(2, { adminRangeM: 500 }),
  mapNoAlbum: () => onMap(2, { noAlbum: true }),
  sheet2Waiting: () => override({ week: devWeek(2, { waiting: [2] }), openSheet: true }),
  sheet3Today: () => onMap(3, { openSheet: true }),
  sheet6: () => override({ week: devWeek(6), openSheet: true }),
  kitSheet1: firstDay,
  kitSheetOff: override,
  kitClosed: firstDay,
  kitClosedOff: override,
});

/** First goals that end with a strong signal. */
export function devNewbieKit(): StarterKit {
  const kit = devKit(1);
  return {
    ...kit,
    items: kit.items.map((item) =>
      item.id === 'openAlbum' ? { ...item, id: 'strongSignal', kind: 'strongSignal' } : item,
    ),
  };
}

type WeekScreen = {
  week: NewbieWeek;
  scanner: ScannerState;
  levelUp: {
    levelBefore: number;
    nextBefore: number;
    level: number;
    unlocked: LevelUnlock[];
  } | null;
  /** Overrides the app's language. */
  lang: 'en' | null;
};

const fullWeek: WeekScreenPending = {
  ...summary,
  oldest: { name: 'Дунклеостей', ageMa: 382, kind: 'CONFIRMED' },
};
const weekScreen = (
  changes: Partial<WeekScreenPending> = {},
  rest: Partial<WeekScreen> = {},
): WeekScreen => ({
  week: { ...devWeek(7, today), screenPending: { ...fullWeek, ...changes } },
  scanner: devScanner(),
  levelUp: null,
  lang: null,
  ...rest,
});

/** The summary at the end of the first week. */
export const [DEV_NEWBIE_SCREEN_CASES, isDevNewbieScreenCase, devNewbieScreen] = caseFamily({
  weekFull: () => weekScreen(),
  weekNoOldest: () => weekScreen({ oldest: null }),
  weekNoKm: () => weekScreen({ km: null }),
  weekLevel: () =>
    weekScreen(
      {},
      {
        scanner: devScanner({
          level: 6,
          totalXp: 1420,
          levelStartXp: 1400,
          nextLevelXp: 1850,
          xpToNext: 430,
        }),
        levelUp: { levelBefore: 5, nextBefore: 6, level: 6, unlocked: [] },
      },
    ),
  weekLongEn: () =>
    weekScreen(
      {
        creatures: 128,
        shiny: 37,
        km: 1234.5,
        oldest: { name: 'Parapuzosia seppenradensis', ageMa: 2.6, kind: 'INFERRED' },
      },
      { lang: 'en' },
    ),
});
