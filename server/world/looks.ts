import type { LookCondition, LookPlace, LookTokens } from '../../src/contract/looks.ts';
import type { LocalizedText } from '../../src/contract/pouch.ts';

export type LookRule = {
  id: string;
  name: LocalizedText;
  place: LookPlace;
  tokens: LookTokens;
  condition: LookCondition;
};

const look = (
  id: string,
  place: LookPlace,
  [en, ru]: [string, string],
  condition: LookCondition,
  tokens: LookTokens,
): LookRule => ({ id, place, name: { en, ru }, condition, tokens });

/** All looks of the scanner, in display order. */
export const looks: readonly LookRule[] = [
  look(
    'fieldCase',
    'body',
    ['Field case', 'Полевой корпус'],
    { kind: 'starter' },
    { face: '#231e19', disc: '#3b342d', ink: '#fbf5ea' },
  ),
  look(
    'chalkCliff',
    'body',
    ['Chalk cliff', 'Меловой обрыв'],
    { kind: 'level', level: 2 },
    {
      face: '#d9d2c3',
      disc: '#f2ecdf',
      ink: '#2a241d',
      seamStops: ['#f2ecdf', '#b9b09d'],
      seamRepeat: 4,
    },
  ),
  look(
    'coalForest',
    'body',
    ['Coal forest', 'Угольный лес'],
    { kind: 'level', level: 10 },
    {
      face: '#17231d',
      disc: '#2c4436',
      ink: '#d8ecd9',
      seamStops: ['#67a599', '#2c4436', '#b3e1b6'],
      seamRepeat: 3,
    },
  ),
  look(
    'redDesert',
    'body',
    ['Red desert', 'Красная пустыня'],
    { kind: 'level', level: 11 },
    {
      face: '#5a2318',
      disc: '#8c3a26',
      ink: '#ffe3cf',
      seamStops: ['#f04028', '#fd9a52'],
      seamRepeat: 4,
    },
  ),
  look(
    'deepSea',
    'body',
    ['Deep sea', 'Глубокое море'],
    { kind: 'level', level: 13 },
    {
      face: '#0f2733',
      disc: '#1b4658',
      ink: '#cdf3ff',
      seamStops: ['#34b2c9', '#0f2733', '#7fd8e8'],
      seamRepeat: 3,
    },
  ),
  look(
    'firstSnow',
    'body',
    ['First snow', 'Первый снег'],
    { kind: 'season', month: 12 },
    {
      face: '#2b3a4a',
      disc: '#45607a',
      ink: '#f2f8ff',
      seamStops: ['#ffffff', '#9cc3e6'],
      seamRepeat: 5,
    },
  ),
  look(
    'firstWeek',
    'body',
    ['First week', 'Первая неделя'],
    { kind: 'gift', giftId: 'newbieWeek' },
    {
      face: '#2a2340',
      disc: '#47396b',
      ink: '#eee6ff',
      seamStops: ['#b06bc4', '#fd9a52', '#7fc64e'],
      seamRepeat: 2,
    },
  ),
  look(
    'pathfinder',
    'body',
    ['Pathfinder', 'Первопроходец'],
    { kind: 'gift', giftId: 'signIn' },
    {
      face: '#6b531d',
      disc: '#8f7230',
      ink: '#fff3cf',
      seamStops: ['#edec8a', '#fd9a52'],
      seamRepeat: 4,
    },
  ),
  look(
    'plainFrame',
    'frame',
    ['Plain rim', 'Простая рамка'],
    { kind: 'starter' },
    { rim: '#4a453f' },
  ),
  look(
    'brassRim',
    'frame',
    ['Brass rim', 'Латунная рамка'],
    { kind: 'level', level: 4 },
    { rim: '#c9973f' },
  ),
  look(
    'copperRim',
    'frame',
    ['Copper rim', 'Медная рамка'],
    { kind: 'level', level: 8 },
    { rim: '#c8693f' },
  ),
  look(
    'iceRim',
    'frame',
    ['Ice rim', 'Ледяная рамка'],
    { kind: 'badge', badgeId: 'frost' },
    { rim: '#9cc3e6' },
  ),
  look(
    'amberRim',
    'frame',
    ['Amber rim', 'Янтарная рамка'],
    { kind: 'badge', badgeId: 'wellStudied' },
    { rim: '#f2a93b' },
  ),
  look(
    'companionRim',
    'frame',
    ['Companion', 'Спутник'],
    { kind: 'inviteFriend' },
    { rim: '#6ff2c4' },
  ),
  look(
    'firstDaySticker',
    'sticker',
    ['First day', 'Первый день'],
    { kind: 'gift', giftId: 'starterKit' },
    { fill: '#6ff2c4', ink: '#14100c', glyph: 'ion:sunny' },
  ),
  look(
    'ammoniteSticker',
    'sticker',
    ['Ammonite', 'Аммонит'],
    { kind: 'level', level: 6 },
    { fill: '#34b2c9', ink: '#0b1d22', glyph: 'mci:snail' },
  ),
  look(
    'hammerSticker',
    'sticker',
    ['Hammer', 'Молоток'],
    { kind: 'badge', badgeId: 'rockShelf' },
    { fill: '#fd9a52', ink: '#2b1606', glyph: 'mci:hammer' },
  ),
  look(
    'guideSticker',
    'sticker',
    ['Guide', 'Проводник'],
    { kind: 'inviteHost' },
    { fill: '#edec8a', ink: '#2d2b08', glyph: 'ion:compass' },
  ),
];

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
