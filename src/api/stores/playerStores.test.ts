import { forgetPlayer } from '@/api/testing/forgetPlayer';
import { kit, walkTask, week } from '@/api/testing/records';
import { type InviteGift, meInvite } from '@/contract/invites';
import type { MapPoint } from '@/contract/mapPoints';
import type { WalkSummary, WalkTask, WalkTaskAction } from '@/contract/walks';
import { useSession } from '@/session/sessionStore';
import {
  applyMeInviteGifts,
  applyScanInviteGift,
  getInviteGifts,
  takeInviteGift,
} from './inviteGiftStore';
import {
  applyMeNewbieWeek,
  applyScanNewbieDay,
  consumeNewbieFill,
  getNewbieWeekState,
  markNewbieScreenSeen,
  newbieWeekReadTicket,
} from './newbieWeekStore';
import {
  applyMeScanCharge,
  applyScanCharge,
  expectFifth,
  getScanCharge,
  scanChargeReadTicket,
} from './scanChargeStore';
import {
  applyMeStarterKit,
  applyStarterKitProgress,
  starterKitReadTicket,
  useStarterKitStore,
} from './starterKitStore';
import { useWalkStore, walkFinishOutcomeOf } from './walkStore';
import {
  applyMeWalkTask,
  applyReplacedWalkTask,
  applyWalkTaskAction,
  getWalkTaskState,
  walkTaskReadTicket,
} from './walkTaskStore';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');
beforeEach(forgetPlayer);

describe('walk task', () => {
  const read = (task: WalkTask | null) => applyMeWalkTask(task, walkTaskReadTicket());
  const action = (task: WalkTask, rest: Partial<WalkTaskAction> = {}) => ({
    task,
    advanced: true,
    completedNow: false,
    issuedNow: false,
    ...rest,
  });
  const later = { id: 'later', issuedAt: '2026-05-02T08:00:00Z' };

  test.each<[string, WalkTask, WalkTask, boolean]>([
    ['further than the stored one', walkTask(1), walkTask(2), true],
    ['less far than the stored one', walkTask(2), walkTask(1), false],
    ['no longer done', walkTask(3), walkTask(3, { done: false }), false],
    ['issued later than the stored one', walkTask(2), walkTask(0, later), true],
    ['issued earlier than the stored one', walkTask(0, later), walkTask(2), false],
    ['without a valid date', walkTask(0, later), walkTask(2, { id: 'x', issuedAt: '?' }), false],
  ])('handles a task that is %s', (_, held, task, taken) => {
    read(held);
    applyWalkTaskAction(action(task), { source: 'terrain' });
    expect(getWalkTaskState().task).toBe(taken ? task : held);
  });

  test('reports a completed task once, from a read or an action', () => {
    read(walkTask(2));
    read(walkTask(3));
    expect(getWalkTaskState().completed?.source).toBe('me');
    read(walkTask(3, { id: 'done before it was known' }));
    expect(getWalkTaskState().completed?.task.id).toBe('task');
    applyWalkTaskAction(action(walkTask(1), { completedNow: true }), { source: 'terrain' });
    expect(getWalkTaskState().completed?.source).toBe('terrain');
  });

  test('ignores a read from before the task was replaced, and clears the event after a scan without a task', () => {
    const ticket = walkTaskReadTicket();
    applyWalkTaskAction(action(walkTask(1)), { source: 'scan' });
    expect(getWalkTaskState().scanEvent?.task.progress).toBe(1);
    applyReplacedWalkTask(walkTask(0, { id: 'new' }));
    applyMeWalkTask(walkTask(1), ticket);
    applyWalkTaskAction(null, { source: 'scan' });
    expect(getWalkTaskState()).toMatchObject({ task: { id: 'new' }, scanEvent: null });
  });
});

describe('walk', () => {
  const summary = (id: string) => ({ id }) as WalkSummary;

  test('shows a summary once, and keeps one that has not been shown', () => {
    const walk = useWalkStore.getState();
    walk.applyScanWalk({ canFinish: true });
    walk.applyFinished(summary('a'));
    walk.markShown('b');
    walk.applyWalkState({ current: null, summary: null });
    expect(useWalkStore.getState()).toMatchObject({ current: null, pending: { id: 'a' } });
    walk.markShown('a');
    walk.applyWalkState({ current: null, summary: summary('a') });
    expect(useWalkStore.getState().pending).toBeNull();
  });

  test('does not show the summary to the next player', () => {
    useSession.getState().setAccessToken('a.b.c');
    useWalkStore.getState().applyFinished(summary('c'));
    useSession.getState().setAccessToken(null);
    expect(useWalkStore.getState().pending).toBeNull();
  });

  test.each([
    ['WALK_NONE', 'none'],
    ['WALK_TOO_SHORT', 'tooShort'],
    [null, 'failed'],
  ])('treats the error code %p as %p', (code, outcome) =>
    expect(walkFinishOutcomeOf(code)).toBe(outcome),
  );
});

describe('scan charge', () => {
  const counted = { counted: true, fifth: false, every: 5, lit: 3, bonusXp: 0, stone: null };

  test('counts scans, and keeps a pending stone', () => {
    applyMeScanCharge({ lit: 2, every: 5, stonePending: true }, scanChargeReadTicket());
    const ticket = scanChargeReadTicket();
    applyScanCharge({ ...counted, lit: 4 }, { replayed: true });
    applyScanCharge(counted, { replayed: false });
    applyMeScanCharge(null, ticket);
    expect(getScanCharge()).toEqual({ status: 'on', lit: 3, every: 5, stonePending: true });
    applyMeScanCharge(undefined, scanChargeReadTicket());
    expect(getScanCharge()).toEqual({ status: 'off' });
  });

  test.each([
    [4, undefined, true],
    [4, true, false],
    [3, false, false],
  ])('with %p lit and scanned today %p, expects a fifth scan: %p', (lit, scannedToday, fifth) => {
    const point = { reading: { scannedToday } } as MapPoint;
    expect(expectFifth(lit, 5, point)).toBe(fifth);
  });
});

describe('newbie week', () => {
  const read = (answer: Parameters<typeof applyMeNewbieWeek>[0]) =>
    applyMeNewbieWeek(answer, newbieWeekReadTicket());
  const fill = () => getNewbieWeekState().pendingFill;

  test('animates a cell that was filled since the last read, but none after the first read', () => {
    read(week(2));
    expect(fill()).toBeNull();
    read(week(3));
    expect(fill()).toBe(3);
    read(week(2));
    expect(fill()).toBeNull();
  });

  test('fills a cell and gives its gift after a scan, and ignores an older read', () => {
    read(week(2));
    const ticket = newbieWeekReadTicket();
    const gift = { kind: 'shinyNext', state: 'given' } as const;
    applyScanNewbieDay({ cell: 3, gift }, { replayed: false });
    applyMeNewbieWeek(week(2, { legacyGifts: true }), ticket);
    expect(getNewbieWeekState()).toMatchObject({
      week: { filled: 3, todayCounted: true },
      pendingFill: 3,
      legacyPending: true,
    });
    expect(getNewbieWeekState().week?.gifts).toContainEqual({ cell: 3, ...gift });
    consumeNewbieFill();
    applyScanNewbieDay({ cell: 4, gift }, { replayed: true });
    expect(fill()).toBeNull();
  });

  test('stays closed after its summary was seen, even if an older read arrives', () => {
    read(week(7));
    const ticket = newbieWeekReadTicket();
    markNewbieScreenSeen();
    applyMeNewbieWeek(week(7), ticket);
    expect(getNewbieWeekState().week).toBeNull();
  });
});

describe('starter kit', () => {
  const done = () => useStarterKitStore.getState().kit?.done;

  test('keeps completed goals when older responses arrive', () => {
    const ticket = starterKitReadTicket();
    applyStarterKitProgress(kit(3));
    applyStarterKitProgress(kit(2));
    applyMeStarterKit(kit(1), true, ticket);
    expect(useStarterKitStore.getState()).toMatchObject({ kit: { done: 3 }, demoEnded: true });
    applyMeStarterKit(undefined, false, starterKitReadTicket());
    expect([done(), useStarterKitStore.getState().demoEnded]).toEqual([3, false]);
    applyMeStarterKit(null, false, starterKitReadTicket());
    expect(done()).toBeUndefined();
  });
});

test('shows an invite gift once, even if the server sends it several times', () => {
  const gift = (id: string): InviteGift => ({ id, role: 'host' });
  const invite = meInvite.read({ gifts: [gift('a'), gift('b'), gift('a'), { id: 7 }] });
  applyMeInviteGifts(invite);
  applyScanInviteGift({ gift: gift('a') });
  applyScanInviteGift({ gift: null });
  expect(getInviteGifts().map(({ id }) => id)).toEqual(['a', 'b']);
  const queue = getInviteGifts();
  applyMeInviteGifts(invite);
  expect(getInviteGifts()).toBe(queue);
  const inRussian = { ...gift('b'), fromName: 'Тихий мамонт' };
  applyScanInviteGift({ gift: inRussian });
  expect(getInviteGifts()).toEqual([gift('a'), inRussian]);
  takeInviteGift('a');
  applyMeInviteGifts(invite);
  expect(getInviteGifts().map(({ id }) => id)).toEqual(['b']);
});
