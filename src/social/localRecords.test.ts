import { GIFT_LOCAL_KEY, INVITE_LOCAL_KEY } from '@/foundation/storageKeys';
import { phoneState } from '@/platform/phone/phoneState.web';
import { secureStore } from '@/platform/secureStore/secureStore';
import { captureGift, parseGiftLocal, settleGift } from './gifts/giftBoxes';
import { captureGiftCode } from './gifts/giftsStore';
import {
  applyRedeemAccepted,
  applyRedeemRefused,
  captureCode,
  classifyRedeemError,
  parseInviteLocal,
} from './invites/inviteLocal';
import { captureInviteCode } from './invites/inviteStore';

jest.mock('@/platform/secureStore/secureStore');

test('treats unreadable fields of a stored record as empty, and keeps the others', () => {
  const emptyInvite = {
    pending: null,
    behind: null,
    redeemedCode: null,
    invitedBy: null,
    refusal: null,
    referrerChecked: false,
  };
  for (const text of [null, '', '{', '7', '{}']) {
    expect(parseInviteLocal(text)).toEqual(emptyInvite);
    expect(parseGiftLocal(text)).toEqual({ pending: null, behind: null, settledCode: null });
  }
  const invite = {
    pending: { code: 'ABCDEF', source: 'link' },
    redeemedCode: '',
    invitedBy: { name: 7 },
    refusal: { code: 'ABCDEF', reason: 'bored' },
    referrerChecked: true,
  };
  expect(parseInviteLocal(JSON.stringify(invite))).toEqual({
    ...emptyInvite,
    pending: { code: 'ABCDEF', source: 'link', at: 0 },
    invitedBy: { name: null },
    referrerChecked: true,
  });
  const gift = { pending: { code: 'ABCD2345', source: 'email', at: 1 }, settledCode: 'XXXX1111' };
  expect(parseGiftLocal(JSON.stringify(gift))).toEqual({
    pending: null,
    behind: null,
    settledCode: 'XXXX1111',
  });
});

test('accepts a used code again only if it is typed', () => {
  const invite = { ...parseInviteLocal(null), redeemedCode: 'ABCDEF' };
  expect(captureCode(invite, 'ABCDEF', 'link', 1)).toBe(invite);
  expect(captureCode(invite, 'ABCDEF', 'manual', 1).pending?.code).toBe('ABCDEF');
  const gift = { pending: null, behind: null, settledCode: 'ABCD2345' };
  expect(captureGift(gift, 'ABCD2345', 'referrer', 1)).toBe(gift);
  expect(captureGift(gift, 'ABCD2345', 'manual', 1).pending?.code).toBe('ABCD2345');
});

test('persists a captured code; ignores a missing or repeated one', () => {
  const stored = (key: string) => JSON.parse(secureStore.get(key) ?? '{}').pending?.code;
  expect([captureInviteCode('abc-def', 'link'), captureInviteCode('abc', 'link')]).toEqual([
    true,
    false,
  ]);
  expect([captureGiftCode('abcd-2345', 'link'), captureGiftCode('ABCD2345', 'manual')]).toEqual([
    true,
    false,
  ]);
  expect([stored(INVITE_LOCAL_KEY), stored(GIFT_LOCAL_KEY)]).toEqual(['ABCDEF', 'ABCD2345']);
});

test("removes an invite after the server's response, but not a newer one", () => {
  const refused = { code: 'OLDOLD', reason: 'own' } as const;
  const local = {
    ...captureCode(parseInviteLocal(null), 'ABCDEF', 'link', 1),
    refusal: refused,
  };
  expect(applyRedeemAccepted(local, 'ABCDEF', 'Ann')).toMatchObject({
    pending: null,
    redeemedCode: 'ABCDEF',
    invitedBy: { name: 'Ann' },
    refusal: null,
  });
  expect(applyRedeemRefused(local, 'ABCDEF', 'already', false)).toMatchObject({
    pending: null,
    refusal: refused,
  });
  expect(applyRedeemRefused(local, 'OTHERS', 'already', true)).toMatchObject({
    pending: { code: 'ABCDEF' },
    refusal: { code: 'OTHERS', reason: 'already' },
  });
});

test.each([
  [new Error('no network'), { kind: 'retry' }],
  [
    { status: 404, code: 'INVITE_CODE_NOT_FOUND' },
    { kind: 'refused', reason: 'notFound' },
  ],
  [{ status: 404, code: 'OTHER' }, { kind: 'disabled' }],
  [{ status: 500, code: null }, { kind: 'retry' }],
  [{ status: 403, code: 'INVITE_DEVICE_REQUIRED' }, { kind: 'dropped' }],
])('classifies the redeem error %j', (error, failure) => {
  expect(classifyRedeemError(error)).toEqual(failure);
});

test('returns to the earlier code if the newer one is invalid', () => {
  const waits = captureCode(parseInviteLocal(null), 'ABCDEF', 'link', 1);
  const typed = captureCode(waits, 'TYPEDX', 'manual', 2);
  expect(applyRedeemRefused(typed, 'TYPEDX', 'notFound', false).pending).toEqual(waits.pending);
  expect(applyRedeemRefused(typed, 'TYPEDX', 'already', false).pending).toBeNull();
  expect(applyRedeemAccepted(typed, 'TYPEDX', null)).toMatchObject({ pending: null, behind: null });

  const gift = captureGift(parseGiftLocal(null), 'ABCD2345', 'link', 1);
  const typedGift = captureGift(gift, 'TYPEDXXX', 'manual', 2);
  expect(settleGift(typedGift, 'TYPEDXXX').pending).toEqual(gift.pending);
  expect(settleGift(typedGift, 'ABCD2345').pending?.code).toBe('TYPEDXXX');
});

test('adds a code from a link to the stored ones once storage is readable', async () => {
  const waiting = { code: 'ABCD2345', source: 'link', at: 1 };
  secureStore.set(GIFT_LOCAL_KEY, JSON.stringify({ pending: waiting, settledCode: 'ABCD6789' }));
  phoneState.set({ secureStore: 'shut' });
  // The mocked secure store is not isolated.
  await jest.isolateModulesAsync(async () => {
    const gifts = await import('./gifts/giftsStore');
    gifts.captureGiftCode('EFGH2345', 'link');
    phoneState.set({ secureStore: 'works' });
    (await import('@/foundation/secureReadRetry')).retryPendingReads();
  });
  const kept = { pending: { code: 'EFGH2345' }, behind: waiting, settledCode: 'ABCD6789' };
  expect(JSON.parse(secureStore.get(GIFT_LOCAL_KEY) ?? '')).toMatchObject(kept);
});
