import type { LookCondition, LookPlace, LookTokens } from '../../src/contract/looks.ts';
import type { LocalizedText } from '../../src/contract/pouch.ts';

export type LookRule = {
  id: string;
  name: LocalizedText;
  place: LookPlace;
  tokens: LookTokens;
  condition: LookCondition;
};

const conditions: Record<string, (detail: string) => LookCondition> = {
  starter: () => ({ kind: 'starter' }),
  inviteFriend: () => ({ kind: 'inviteFriend' }),
  inviteHost: () => ({ kind: 'inviteHost' }),
  level: (level) => ({ kind: 'level', level: Number(level) }),
  season: (month) => ({ kind: 'season', month: Number(month) }),
  gift: (giftId) => ({ kind: 'gift', giftId }),
  badge: (badgeId) => ({ kind: 'badge', badgeId }),
};

const tokens: Record<LookPlace, (words: string[]) => LookTokens> = {
  body: ([face, disc, ink, repeat, ...seamStops]) => ({
    face,
    disc,
    ink,
    ...(repeat && { seamStops, seamRepeat: Number(repeat) }),
  }),
  frame: ([rim]) => ({ rim }),
  sticker: ([fill, ink, glyph]) => ({ fill, ink, glyph }),
};

/** Columns: id; English and Russian name; how to earn it; its tokens. */
const tables: Record<LookPlace, string> = {
  body: `
fieldCase / Field case / Полевой корпус / starter / #231e19 #3b342d #fbf5ea
chalkCliff / Chalk cliff / Меловой обрыв / level 2 / #d9d2c3 #f2ecdf #2a241d 4 #f2ecdf #b9b09d
coalForest / Coal forest / Угольный лес / level 10 / #17231d #2c4436 #d8ecd9 3 #67a599 #2c4436 #b3e1b6
redDesert / Red desert / Красная пустыня / level 11 / #5a2318 #8c3a26 #ffe3cf 4 #f04028 #fd9a52
deepSea / Deep sea / Глубокое море / level 13 / #0f2733 #1b4658 #cdf3ff 3 #34b2c9 #0f2733 #7fd8e8
firstSnow / First snow / Первый снег / season 12 / #2b3a4a #45607a #f2f8ff 5 #ffffff #9cc3e6
firstWeek / First week / Первая неделя / gift newbieWeek / #2a2340 #47396b #eee6ff 2 #b06bc4 #fd9a52 #7fc64e
pathfinder / Pathfinder / Первопроходец / gift signIn / #6b531d #8f7230 #fff3cf 4 #edec8a #fd9a52
`,
  frame: `
plainFrame / Plain rim / Простая рамка / starter / #4a453f
brassRim / Brass rim / Латунная рамка / level 4 / #c9973f
copperRim / Copper rim / Медная рамка / level 8 / #c8693f
iceRim / Ice rim / Ледяная рамка / badge frost / #9cc3e6
amberRim / Amber rim / Янтарная рамка / badge wellStudied / #f2a93b
companionRim / Companion / Спутник / inviteFriend / #6ff2c4
`,
  sticker: `
firstDaySticker / First day / Первый день / gift starterKit / #6ff2c4 #14100c ion:sunny
ammoniteSticker / Ammonite / Аммонит / level 6 / #34b2c9 #0b1d22 mci:snail
hammerSticker / Hammer / Молоток / badge rockShelf / #fd9a52 #2b1606 mci:hammer
guideSticker / Guide / Проводник / inviteHost / #edec8a #2d2b08 ion:compass
`,
};

/** All looks of the scanner, in display order. */
export const looks: readonly LookRule[] = (['body', 'frame', 'sticker'] as const).flatMap((place) =>
  tables[place]
    .trim()
    .split('\n')
    .map((row) => {
      const [id = '', en = '', ru = '', condition = '', look = ''] = row.split(' / ');
      const [kind = '', detail = ''] = condition.split(' ');
      return {
        id,
        place,
        name: { en, ru },
        condition: conditions[kind]!(detail),
        tokens: tokens[place](look.split(' ')),
      };
    }),
);

export const lookById = (id: string): LookRule | null =>
  looks.find((item) => item.id === id) ?? null;

export const looksOfLevel = (level: number): LookRule[] =>
  looks.filter(({ condition }) => condition.kind === 'level' && condition.level === level);

export const lookOfCondition = (
  kind: LookCondition['kind'],
  detail?: string | number,
): LookRule | null =>
  looks.find(
    ({ condition }) =>
      condition.kind === kind &&
      (detail === undefined || Object.values(condition).slice(1).includes(detail)),
  ) ?? null;
