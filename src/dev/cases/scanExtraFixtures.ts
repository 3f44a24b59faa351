import { wardrobeLook } from '@/api/testing/records';
import type { NewbieDay } from '@/contract/guidance';
import type { Look } from '@/contract/looks';
import type { ScanAnswer, ScanChargeResult } from '@/contract/scan';
import { devScanCharge } from './chargeCases';
import { DEV_FIND_FIXTURES, type FindFixture, fixtureNamed } from './findFixtures';

// Finds with an extra: scan charge, a day of the first week, or a point that nobody had found
// before.

const base = (id: string) => fixtureNamed(DEV_FIND_FIXTURES, id);

/** Adds a change of the scan charge to the response. Its bonus is part of the XP gained. */
function withCharge(result: ScanAnswer, scanCharge: ScanChargeResult, moreXp = 0): ScanAnswer {
  const added = scanCharge.bonusXp + moreXp;
  const { scanner } = result;
  return {
    ...result,
    scanCharge,
    ...(scanner && added > 0 && { scanner: { ...scanner, gainedXp: scanner.gainedXp + added } }),
  };
}

const plain = () => devScanCharge({ lit: 3 });
const fifth = (stone: ScanChargeResult['stone'] = 'given') =>
  devScanCharge({ lit: 0, fifth: true, stone });

const charged = (
  id: string,
  title: string,
  from: string,
  scanCharge: ScanChargeResult | null,
  sceneShown = true,
): FindFixture => {
  const { result } = base(from);
  return {
    id,
    title: `Огоньки · ${title}`,
    sceneShown,
    result: scanCharge ? withCharge(result, scanCharge) : result,
  };
};

const DEV_CHARGE_FIND_FIXTURES: readonly FindFixture[] = [
  charged('findNormal', 'обычный скан (3 из 5)', 'newInferred1', plain()),
  charged('findFifthGiven', 'пятый, камень в мешочке', 'newInferred1', fifth()),
  charged('findFifthNoRock', 'пятый, камень придёт позже', 'newInferred1', fifth('pendingNoRock')),
  charged('findFifthTrayFull', 'пятый, мешочек полон', 'newInferred1', fifth('pendingTrayFull')),
  charged('findFifthLevel', 'пятый + новый уровень', 'levelUp', fifth()),
  charged('findFifthQuick', 'пятый без сцены (вспышка на экране)', 'newInferred1', fifth(), false),
  charged('findFifthStudy', 'пятый, повтор с чипом образцов', 'studyAdded', fifth()),
  charged('findOffline', 'нет связи (место блока пустое)', 'newInferred1', null),
];

const weekLook = wardrobeLook('fieldWeek', {
  name: 'Неделя в поле',
  tokens: {
    face: '#d63ce0',
    ink: '#1e0424',
    seamStops: ['#fff57a', '#ff9fe8'],
    seamRepeat: 7,
  },
  condition: { kind: 'gift', giftId: 'newbieWeek' },
  isNew: true,
});

const dayOf = (
  cell: number,
  kind: NonNullable<NewbieDay['gift']>['kind'],
  rest: { xp?: number; lookId?: string } = {},
): NewbieDay => ({ cell, gift: { kind, state: 'given', ...rest } });

type NewbieFind = {
  from?: string;
  newbieDay: NewbieDay | null;
  scanCharge?: ScanChargeResult;
  chargeCase?: string;
  moreXp?: number;
  looksGained?: Look[];
};

const newbie = (id: string, title: string, find: NewbieFind): FindFixture => {
  const { from = 'newInferred1', newbieDay, scanCharge = plain(), moreXp, looksGained } = find;
  return {
    id,
    title: `Неделя новичка · ${title}`,
    sceneShown: true,
    chargeCase: find.chargeCase ?? 'findNormal',
    ...(looksGained && { looksGained }),
    result: { ...withCharge(base(from).result, scanCharge, moreXp), newbieDay },
  };
};

const shinyNow = newbie('findShinyNow', 'сияющая сейчас', {
  from: 'newInferred3',
  newbieDay: null,
});
const lookDay = dayOf(5, 'cosmetic', { lookId: weekLook.id });

export const DEV_NEWBIE_FIND_FIXTURES: readonly FindFixture[] = [
  newbie('find2Signal', 'день 2, сигнал', { newbieDay: dayOf(2, 'signal') }),
  newbie('find3Shiny', 'день 3, сияющая следом', { newbieDay: dayOf(3, 'shinyNext') }),
  newbie('find4Xp', 'день 4, опыт', { newbieDay: dayOf(4, 'xp', { xp: 100 }), moreXp: 100 }),
  newbie('find5Look', 'день 5, облик', { newbieDay: lookDay, looksGained: [weekLook] }),
  newbie('find5Fifth', 'день 5, облик и пятый скан', {
    newbieDay: lookDay,
    looksGained: [weekLook],
    scanCharge: fifth(),
    chargeCase: 'findFifthGiven',
  }),
  newbie('findDistance', 'день 2, настоящая находка', {
    from: 'newConfirmed',
    newbieDay: dayOf(2, 'signal'),
  }),
  {
    ...shinyNow,
    result: {
      ...shinyNow.result,
      card: shinyNow.result.card && { ...shinyNow.result.card, fromGift: 'newbieWeek' },
    },
  },
];

const first = (id: string, title: string, from: FindFixture): FindFixture => ({
  id,
  title: `Первооткрыватель · ${title}`,
  ...(from.sceneShown && { sceneShown: true }),
  ...(from.chargeCase && { chargeCase: from.chargeCase }),
  result: {
    ...from.result,
    firstFinder: { state: 'me', month: null, showYear: false, mapFlag: true, justFound: true },
  },
});

const DEV_FIRST_FINDER_FIND_FIXTURES: readonly FindFixture[] = [
  first('findFirst', 'новая карточка', base('newInferred1')),
  first('emptyFirst', 'пусто', base('empty')),
  first(
    'findFirstWeek',
    'вместе с днём недели',
    fixtureNamed(DEV_NEWBIE_FIND_FIXTURES, 'find2Signal'),
  ),
];

/** All reports of a scan that the showcase can open. */
export const allFindFixtures: readonly FindFixture[] = [
  ...DEV_FIND_FIXTURES,
  ...DEV_CHARGE_FIND_FIXTURES,
  ...DEV_NEWBIE_FIND_FIXTURES,
  ...DEV_FIRST_FINDER_FIND_FIXTURES,
];
