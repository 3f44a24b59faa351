import { complete } from '@/contract/complete';
import { tradesScreenAnswer } from '@/contract/trades';
import { tradesScreenState } from '@/social/trades/tradeFailure';
import { tradesAnswer } from '../tradesAnswer';
import { DEV_REGION, devAlbumClosedFor, setDevAlbumClosed } from './albumClosedCase';
import { devChargeState } from './chargeCases';
import { DEV_DRUM_CASES, devDrumFixture } from './drumCases';
import { DEV_FIND_FIXTURES, fixtureNamed } from './findFixtures';
import { DEV_FRIENDS_CASES, devFriendsCase } from './friendsCases';
import { devChooseGameName, devGameNameOf, devGameNameOptions } from './gameNameCases';
import { DEV_GIFT_CASES, devGiftCase } from './giftCases';
import { DEV_GIFT_OPEN_CASES, devGiftOpenCase } from './giftOpenCases';
import { devKit } from './kitCases';
import { devPouchState } from './pouchCases';
import { DEV_NEWBIE_FIND_FIXTURES } from './scanExtraFixtures';
import { DEV_SIGNAL_CASES, devStrongSignalPoints } from './signalCases';
import { devStudyCase } from './studyCases';
import { DEV_TRADE_POUCH_CASES, devTradePouchCase } from './tradePouchCases';
import { DEV_TRADE_SCREEN_CASES, devTradeScreenCase } from './tradeScreenCases';

const here = { lat: 55.75, lng: 37.6 };
const pointsOf = (name: string) => devStrongSignalPoints(name, here, { step: 0, stamp: 0 });

test.each<[string, readonly string[], (name: string) => unknown]>([
  ['signals', DEV_SIGNAL_CASES, pointsOf],
  ['gifts', DEV_GIFT_CASES, devGiftCase],
  ['opened gifts', DEV_GIFT_OPEN_CASES, devGiftOpenCase],
  ['the pouch in trades', DEV_TRADE_POUCH_CASES, devTradePouchCase],
  ['trades', DEV_TRADE_SCREEN_CASES, devTradeScreenCase],
  ['friends', DEV_FRIENDS_CASES, devFriendsCase],
])('each case of %s has data, and unknown names have none', (_, names, make) => {
  expect(names.filter((name) => make(name) === undefined)).toEqual([]);
  for (const name of ['', 'no such case', 'toString']) expect(make(name)).toBeUndefined();
});

test('only creatures that can still be studied are marked in the gift list', () => {
  const samples = devGiftCase('shelfNone')?.pouch.pouch.samples ?? [];
  expect(samples.map(({ finds }) => finds)).toEqual([0, 0, 7, 3]);
  expect(devPouchState('loading')).toBeUndefined();
  expect(devPouchState('stones')?.pouch).toMatchObject({ readyCount: 0, samples: [] });
});

test('the response of each trade case leads to the state of that case', () => {
  for (const name of DEV_TRADE_SCREEN_CASES) {
    const { state } = devTradeScreenCase(name)!;
    const answer = tradesAnswer(state);
    if (!answer || typeof answer === 'function') continue;
    const read = complete(tradesScreenAnswer, answer);
    expect([name, tradesScreenState(read, null)]).toEqual([name, state]);
  }
});

test('a guest cannot trade', () => {
  const { pouch } = devTradePouchCase('pouchGuest')?.pouch ?? {};
  expect(pouch?.trade).toMatchObject({ pairs: null, blocked: 'login' });
  expect(new Set(pouch?.samples?.map(({ shelve }) => shelve?.reason))).toEqual(new Set(['login']));
});

test('the first half of what a friend needs are missing cards', () => {
  const needs = devFriendsCase('friendSheetReply')?.sheet?.frozen.view?.needs;
  expect(needs?.map(({ level }) => level)).toEqual(['missing', 'missing', 'gold', 'gold']);
});

test('without the stone there are five first goals', () => {
  expect(devKit(4, true)).toMatchObject({ done: 4, total: 5, next: 'openAlbum', status: 'open' });
  expect(devKit(9)).toMatchObject({ done: 6, next: null, status: 'closed', screen: 'show' });
});

test.each([
  ['find2Signal', 40],
  ['find4Xp', 140],
  ['find5Fifth', 80],
])('%s gains %i XP in total', (id, gainedXp) => {
  const { result } = fixtureNamed(DEV_NEWBIE_FIND_FIXTURES, id);
  expect(result.scanner?.gainedXp).toBe(gainedXp);
});

test('every drum contains the creature that it stops at', () => {
  for (const name of DEV_DRUM_CASES) {
    const { result, point } = devDrumFixture(name);
    const winner = result.drum?.plates[result.drum.winnerIndex];
    expect([name, winner?.taxonName]).toEqual([
      name,
      name === 'none' ? undefined : 'Ichthyosaurus',
    ]);
    expect(point.reading?.candidateCount).toBe(result.drum?.plates.length ?? 4);
  }
});

test('a complete volume is followed by an empty one, and albums of real players are ignored', () => {
  const { result, closedNextY } = fixtureNamed(DEV_FIND_FIXTURES, 'albumClosedNextShort');
  const report = result.album!;
  setDevAlbumClosed(report, null, closedNextY);
  const held = devAlbumClosedFor(report.key, 1);
  expect(held?.model?.current?.volumes).toMatchObject([
    { volume: 1, closed: true, x: 12, y: 12 },
    { volume: 2, current: true, x: 0, y: 7 },
  ]);
  expect(devAlbumClosedFor(report.key, 2)).toBeNull();

  const key = report.key.replace(DEV_REGION, 'EU');
  setDevAlbumClosed({ ...report, key }, null);
  expect(devAlbumClosedFor(key, 1)).toBeNull();
});

test('the name options alternate, and one of them can be chosen', async () => {
  jest.useFakeTimers();
  const after = async <Answer>(answer: Promise<Answer>) => {
    await jest.advanceTimersByTimeAsync(700);
    return answer;
  };
  const first = await after(devGameNameOptions('normal'));
  await after(devGameNameOptions('sheetLong'));
  const second = await after(devGameNameOptions('normal'));
  expect(second).not.toEqual(first);
  expect(await after(devGameNameOptions('normal'))).toEqual(first);
  const [chosen] = first.options;
  expect(await after(devChooseGameName('normal', chosen!))).toMatchObject({
    gameName: { en: chosen!.en, chosen: true },
  });
  expect([devGameNameOf('loading'), devGameNameOf('fallback')]).toEqual([undefined, null]);
  jest.useRealTimers();
});

test('a study that failed offline succeeds at the second attempt', async () => {
  jest.useFakeTimers();
  const { cardId, source } = devStudyCase('offline');
  const found = source.lookup(cardId);
  if (found.status !== 'ok') throw new Error('The case has no card to study.');
  const lost = expect(source.run(cardId, 2, found.known)).rejects.toThrow('dev-study: offline');
  await jest.advanceTimersByTimeAsync(700);
  await lost;
  const answered = source.run(cardId, 2, found.known);
  await jest.advanceTimersByTimeAsync(700);
  expect(await answered).toMatchObject({ step: 2 });
  expect(source.lookup('no such card')).toEqual({ status: 'gone' });
  expect(devStudyCase('no such case').cardId).toBe('dev-study-step2');
  jest.useRealTimers();
});

test('an unknown case has no scan charge', () => {
  expect(devChargeState('no such case')).toBeUndefined();
});
