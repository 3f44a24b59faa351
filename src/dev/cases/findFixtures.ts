import type { AlbumReport } from '@/contract/album';
import type { Look } from '@/contract/looks';
import type { ScanAnswer } from '@/contract/scan';
import {
  albumOf,
  assemblyOf,
  cardResult,
  closedAlbumOf,
  emptyResult,
  extraOf,
  nextAlbumOf,
  readingOf,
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

const badgeUp = [{ key: 'firstCard', grade: 1 }];

/** The scan filled the last cell of a volume. */
const closing = (id: string, title: string, album?: Partial<AlbumReport>): FindFixture => ({
  id,
  title,
  result: cardResult('INFERRED', 'UNCOMMON', { album: closedAlbumOf(album) }),
});

/** A response of every kind that a scan can have. */
export const DEV_FIND_FIXTURES: readonly FindFixture[] = [
  {
    id: 'newInferred1',
    title: 'Новая по слою · ступень 1',
    result: cardResult('INFERRED', 'COMMON'),
  },
  {
    id: 'newInferred3',
    title: 'Новая по слою · ступень 3',
    result: cardResult('INFERRED', 'RARE'),
  },
  {
    id: 'newInferred5',
    title: 'Новая по слою · ступень 5',
    result: cardResult('INFERRED', 'SINGULAR'),
  },
  {
    id: 'newConfirmed',
    title: 'Новая настоящая находка',
    result: cardResult('CONFIRMED', 'UNCOMMON', {
      album: albumOf({
        outcome: 'goldCell',
        cell: { volume: 1, position: 6, taxonId: '1', state: 'gold' },
      }),
    }),
  },
  {
    id: 'firstInferred',
    title: 'Самая первая · по слою',
    result: cardResult('INFERRED', 'COMMON', { badgeUp, album: albumOf({ x: 1 }) }),
  },
  {
    id: 'firstConfirmed',
    title: 'Самая первая · настоящая',
    result: cardResult('CONFIRMED', 'COMMON', {
      badgeUp,
      album: albumOf({
        x: 1,
        outcome: 'goldCell',
        cell: { volume: 1, position: 0, taxonId: '1', state: 'gold' },
      }),
    }),
  },
  {
    id: 'assembled',
    title: 'Редкое собрано · 4 из 4',
    result: cardResult('INFERRED', 'RARE', { assembly: assemblyOf(4) }),
  },
  {
    id: 'partPlan',
    title: 'Часть редкого · план 2 из 4',
    result: sampleResult({ assembly: assemblyOf(2) }),
  },
  {
    id: 'partCounts',
    title: 'Часть без плана · 2 из 3',
    result: sampleResult({ reading: readingOf(2) }),
  },
  { id: 'partBare', title: 'Часть без плана и счёта', result: sampleResult() },
  {
    id: 'repeat',
    title: 'Повтор · третья встреча',
    result: cardResult('INFERRED', 'UNCOMMON', {
      cardChanges: { copies: 3, isDuplicate: true },
      album: albumOf({ outcome: 'repeat' }),
      scanner: scannerOf({ gainedXp: 5, totalXp: 485 }),
    }),
  },
  {
    id: 'studyAdded',
    title: 'Изучение · образец добавлен, 1 из 2',
    result: studyRepeatOf({ added: true, study: { step: 1, samples: 1, need: 2, ready: false } }),
  },
  {
    id: 'studyReady',
    title: 'Изучение · можно изучить, 2 из 2',
    result: studyRepeatOf({ added: true, study: { step: 1, samples: 2, need: 2, ready: true } }),
  },
  {
    id: 'studyTaken',
    title: 'Изучение · сегодня здесь уже взят, 1 из 4',
    result: studyRepeatOf({ added: false, study: { step: 2, samples: 1, need: 4, ready: false } }),
  },
  {
    id: 'studyFull',
    title: 'Изучение · изучено полностью, 7 копий',
    result: studyRepeatOf(
      { added: true, study: { step: 3, samples: 0, need: null, ready: false } },
      7,
    ),
  },
  { id: 'studyOff', title: 'Изучение · выключено', result: studyRepeatOf(null) },
  { id: 'siteRead', title: 'Точка прочитана', result: siteReadResult() },
  { id: 'emptyNearest', title: 'Пусто · ближайшая находка', result: emptyResult(true) },
  { id: 'empty', title: 'Пусто', result: emptyResult(false) },
  {
    id: 'levelUp',
    title: 'Новый уровень · обзор шире',
    result: cardResult('INFERRED', 'UNCOMMON', {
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
  },
  {
    id: 'noAlbum',
    title: 'Без альбома',
    result: cardResult('INFERRED', 'COMMON', { album: null }),
  },
  { id: 'noXp', title: 'Без опыта', result: cardResult('INFERRED', 'COMMON', { scanner: null }) },
  {
    id: 'extraFirst',
    title: 'Сверх альбома · первая',
    result: cardResult('CONFIRMED', 'UNCOMMON', { album: extraOf({ x: 0, extras: 1 }) }),
  },
  {
    id: 'extraMore',
    title: 'Сверх альбома · ещё одна',
    result: cardResult('CONFIRMED', 'UNCOMMON', { album: extraOf({ extras: 3 }) }),
  },
  {
    id: 'extraLongName',
    title: 'Сверх альбома · имя в 40 знаков',
    result: cardResult('CONFIRMED', 'UNCOMMON', {
      album: extraOf({
        intervalKey: 'Kasimovian-Gzhelian-Pennsylvanian-Stages',
        x: 0,
        extras: 1,
      }),
    }),
  },
  {
    id: 'extrasStanding',
    title: 'Новая клетка при двух сверх альбома',
    result: cardResult('INFERRED', 'COMMON', { album: albumOf({ extras: 2 }) }),
  },
  {
    id: 'rockCard',
    title: 'Новая порода рядом с карточкой',
    result: cardResult('INFERRED', 'COMMON', { stratumCard }),
  },
  {
    id: 'rockPart',
    title: 'Новая порода рядом с частью',
    result: sampleResult({ assembly: assemblyOf(2), stratumCard }),
  },
  closing('albumClosed', 'Том закрыт · дальше том 2', { next: { kind: 'nextVolume', volume: 2 } }),
  closing('albumClosedShort', 'Том из 8 закрыт · дальше точки', {
    volumeCount: 1,
    x: 8,
    y: 8,
    cell: { volume: 1, position: 8, taxonId: '1', state: 'open' },
    next: { kind: 'none' },
  }),
  {
    id: 'albumClosedNoXp',
    title: 'Том закрыт · без опыта',
    result: cardResult('INFERRED', 'UNCOMMON', { scanner: null, album: closedAlbumOf() }),
  },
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
