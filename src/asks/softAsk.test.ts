import { askCarrierAnswer } from '@/contract/guidance';
import {
  clearSoftAsks,
  dropSignInSoftAsks,
  offerSoftAsk,
  releaseSoftAsk,
  softAskTicket,
  takeCurrentSoftAsk,
  useSoftAskStore,
} from './softAskStore';

jest.mock('@/platform/secureStore/secureStore');

const signIn = { kind: 'signin', trigger: 'album' } as const;
const notifications = { kind: 'notifications', trigger: null } as const;
const asks = () => useSoftAskStore.getState();

beforeEach(clearSoftAsks);

test.each([
  [{ kind: 'notifications', trigger: 'x' }, notifications],
  [signIn, signIn],
  [{ kind: 'signin', trigger: '' }, null],
  [{ kind: 'signin' }, null],
  [{ kind: 'other' }, null],
  [null, null],
  ['signin', null],
])('parses the offer %j as %j', (offer, ask) => {
  offerSoftAsk(askCarrierAnswer.read({ ask: offer })?.ask, softAskTicket());
  expect(asks().queued).toEqual(ask);
});

test('queues the more important ask, and does not replace a visible one', () => {
  offerSoftAsk(signIn, softAskTicket());
  offerSoftAsk(notifications, softAskTicket());
  offerSoftAsk(signIn, softAskTicket());
  expect(asks().queued).toEqual(notifications);
  expect(releaseSoftAsk()).toBe(true);
  offerSoftAsk(signIn, softAskTicket());
  expect(asks()).toEqual({ queued: null, current: notifications });
  expect(releaseSoftAsk()).toBe(false);
});

test.each([
  ['taken', takeCurrentSoftAsk],
  ['dropped', dropSignInSoftAsks],
  ['cleared', clearSoftAsks],
])('ignores a response that was requested before an ask was %s', (_how, end) => {
  offerSoftAsk(signIn, softAskTicket());
  releaseSoftAsk();
  const early = softAskTicket();
  end();
  offerSoftAsk(signIn, early);
  expect(asks()).toEqual({ queued: null, current: null });
});
