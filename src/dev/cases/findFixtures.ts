import type { AlbumReport } from '@/contract/album';
import type { Tier } from '@/contract/card';
import type { Look } from '@/contract/looks';
import type { ScanAnswer } from '@/contract/scan';
import {
  albumOf,
  assemblyOf,
  cardResult,
  cellAt,
  closedAlbumOf,
  emptyResult,
  extraOf,
  nextAlbumOf,
  readingOf,
  repeatOf,
  sampleResult,
  scannerOf,
  siteReadResult,
  stratumCard,
  studyRepeatOf,
} from './scanAnswerParts';

export type FindFixture = {
  id: string;
  /** Label of the showcase's button. */
  title: string;
  result: ScanAnswer;
  /** Size of the next volume, if the scan completed one. */
  closedNextY?: number;
  /** The sweep has already revealed the find. */
  sceneShown?: boolean;
  /** The scan charge to show, if it is not the case of the same name. */
  chargeCase?: string;
  looksGained?: Look[];
};

const fixture = (id: string, title: string, result: ScanAnswer): FindFixture => ({
  id,
  title,
  result,
});

/** A reconstruction that is new to the player. */
const inferred = (id: string, title: string, tier: Tier, changes?: Partial<ScanAnswer>) =>
  fixture(id, title, cardResult('INFERRED', tier, changes));
/** A real find that is new to the player. */
const confirmed = (id: string, title: string, tier: Tier, changes: Partial<ScanAnswer>) =>
  fixture(id, title, cardResult('CONFIRMED', tier, changes));

/** The scan filled the last cell of a volume. */
const closing = (id: string, title: string, album?: Partial<AlbumReport>) =>
  inferred(id, title, 'UNCOMMON', { album: closedAlbumOf(album) });

const badgeUp = [{ key: 'firstCard', grade: 1 }];
const goldCell = (position: number) =>
  ({ outcome: 'goldCell', cell: cellAt(position) }) satisfies Partial<AlbumReport>;

const studied = (step: number, samples: number, need: number | null, ready = false) => ({
  added: true,
  study: { step, samples, need, ready },
});

/** A response of every kind that a scan can have. */
export const DEV_FIND_FIXTURES: readonly FindFixture[] = [
  inferred('newInferred1', 'Новая по слою · ступень 1', 'COMMON'),
  inferred('newInferred3', 'Новая по слою · ступень 3', 'RARE'),
  inferred('newInferred5', 'Новая по слою · ступень 5', 'SINGULAR'),
  confirmed('newConfirmed', 'Новая настоящая находка', 'UNCOMMON', { album: albumOf(goldCell(6)) }),
  inferred('firstInferred', 'Самая первая · по слою', 'COMMON', {
    badgeUp,
    album: albumOf({ x: 1 }),
  }),
  confirmed('firstConfirmed', 'Самая первая · настоящая', 'COMMON', {
    badgeUp,
    album: albumOf({ x: 1, ...goldCell(0) }),
  }),
  inferred('assembled', 'Редкое собрано · 4 из 4', 'RARE', { assembly: assemblyOf(4) }),
  fixture('partPlan', 'Часть редкого · план 2 из 4', sampleResult({ assembly: assemblyOf(2) })),
  fixture('partCounts', 'Часть без плана · 2 из 3', sampleResult({ reading: readingOf(2) })),
  fixture('partBare', 'Часть без плана и счёта', sampleResult()),
  fixture('repeat', 'Повтор · третья встреча', repeatOf()),
  fixture('studyAdded', 'Изучение · образец добавлен, 1 из 2', studyRepeatOf(studied(1, 1, 2))),
  fixture('studyReady', 'Изучение · можно изучить, 2 из 2', studyRepeatOf(studied(1, 2, 2, true))),
  fixture(
    'studyTaken',
    'Изучение · сегодня здесь уже взят, 1 из 4',
    studyRepeatOf({ ...studied(2, 1, 4), added: false }),
  ),
  fixture(
    'studyFull',
    'Изучение · изучено полностью, 7 копий',
    studyRepeatOf(studied(3, 0, null), 7),
  ),
  fixture('studyOff', 'Изучение · выключено', studyRepeatOf(null)),
  fixture('siteRead', 'Точка прочитана', siteReadResult()),
  fixture('emptyNearest', 'Пусто · ближайшая находка', emptyResult(true)),
  fixture('empty', 'Пусто', emptyResult(false)),
  inferred('levelUp', 'Новый уровень · обзор шире', 'UNCOMMON', {
    scanner: scannerOf({
      level: 4,
      levelBefore: 3,
      totalXp: 720,
      levelStartXp: 700,
      nextLevelXp: 1050,
      xpToNext: 330,
      viewRadiusM: 400,
      gainedXp: 60,
      unlocked: [{ level: 4, kind: 'VIEW_RADIUS', viewRadiusM: 400 }],
    }),
  }),
  inferred('noAlbum', 'Без альбома', 'COMMON', { album: null }),
  inferred('noXp', 'Без опыта', 'COMMON', { scanner: null }),
  confirmed('extraFirst', 'Сверх альбома · первая', 'UNCOMMON', {
    album: extraOf({ x: 0, extras: 1 }),
  }),
  confirmed('extraMore', 'Сверх альбома · ещё одна', 'UNCOMMON', { album: extraOf({ extras: 3 }) }),
  confirmed('extraLongName', 'Сверх альбома · имя в 40 знаков', 'UNCOMMON', {
    album: extraOf({ intervalKey: 'Kasimovian-Gzhelian-Pennsylvanian-Stages', x: 0, extras: 1 }),
  }),
  inferred('extrasStanding', 'Новая клетка при двух сверх альбома', 'COMMON', {
    album: albumOf({ extras: 2 }),
  }),
  inferred('rockCard', 'Новая порода рядом с карточкой', 'COMMON', { stratumCard }),
  fixture(
    'rockPart',
    'Новая порода рядом с частью',
    sampleResult({ assembly: assemblyOf(2), stratumCard }),
  ),
  closing('albumClosed', 'Том закрыт · дальше том 2', { next: { kind: 'nextVolume', volume: 2 } }),
  closing('albumClosedShort', 'Том из 8 закрыт · дальше точки', {
    volumeCount: 1,
    x: 8,
    y: 8,
    cell: cellAt(8, 'open'),
    next: { kind: 'none' },
  }),
  inferred('albumClosedNoXp', 'Том закрыт · без опыта', 'UNCOMMON', {
    scanner: null,
    album: closedAlbumOf(),
  }),
  {
    ...closing('albumClosedNextShort', 'Том закрыт · в следующем 7 клеток', {
      next: { kind: 'nextVolume', volume: 2 },
    }),
    closedNextY: 7,
  },
  closing('albumClosedNextAlbum', 'Все тома закрыты · соседний альбом', {
    volumeCount: 1,
    next: nextAlbumOf('Middle Jurassic'),
  }),
  closing('albumClosedNextAlbumLong', 'Все тома закрыты · самое длинное имя соседнего', {
    volumeCount: 1,
    next: nextAlbumOf('Llandovery', 'MARGINAL', true),
  }),
  closing('albumClosedOtherLayer', 'Здесь всё собрано · другое место в 7 км', {
    volumeCount: 1,
    next: { kind: 'otherLayer', distanceM: 7000 },
  }),
  closing('albumClosedLayerDone', 'Здесь всё собрано · других слоёв нет', {
    volumeCount: 1,
    next: { kind: 'none' },
  }),
  closing('albumClosedNoNext', 'Том закрыт · без следующего шага'),
];

/** Returns the fixture with this id, or else the first one. */
export function fixtureNamed(fixtures: readonly FindFixture[], id: string): FindFixture {
  const fixture = fixtures.find((entry) => entry.id === id) ?? DEV_FIND_FIXTURES[0];
  if (!fixture) throw new Error('There are no find fixtures.');
  return fixture;
}

const ofStudy: Record<string, string> = {
  added: 'studyAdded',
  ready: 'studyReady',
  taken: 'studyTaken',
  full: 'studyFull',
  off: 'studyOff',
};

export const devStudyCaseId = (studyCase: string | null | undefined): string | undefined =>
  studyCase ? ofStudy[studyCase] : undefined;
