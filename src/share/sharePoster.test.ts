import { Image } from 'react-native';
import { api } from '@/api/api';
import { ApiError, NetworkError } from '@/api/apiErrors';
import type { ShareDraftAnswer } from '@/contract/share';
import { shareDraft, shareDrafts } from '@/dev/cases/shareDraftCases';
import { setScenePlaying } from '@/foundation/sceneStore';
import { i18n } from '@/i18n/i18n';
import { share } from '@/platform/share/share';
import { useSession } from '@/session/sessionStore';
import { settleShareCapture, useShareCaptureStore } from './shareCaptureStore';
import { sharePoster } from './sharePosterActions';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/cacheFiles', () => ({ readBase64: async () => 'picture' }));
jest.mock('@/platform/share/share', () => ({
  share: { picture: jest.fn(), text: jest.fn() },
}));

const sheet = jest.mocked(share);
const never = () => new Promise<never>(() => {});
const plain = 'An ammonite!';
const request = { source: 'scan', cardId: 'card' } as const;
const busy: boolean[] = [];
const press = () =>
  void sharePoster(
    request,
    () => plain,
    (now) => busy.push(now),
  );

const draft = jest.spyOn(api, 'getShareDraft');
const upload = jest.spyOn(api, 'uploadShare');
const prefetch = jest.spyOn(Image, 'prefetch');
let captured: () => { uri: string } | { error: Error };
const drawn: (string | null | undefined)[] = [];
useShareCaptureStore.subscribe(({ job }) => {
  if (!job) return;
  drawn.push(job.props.poster.silhouetteUrl);
  setTimeout(() => settleShareCapture(job.id, captured()), job.settleMs);
});

const answer = (rest: Partial<ShareDraftAnswer> = {}) => ({
  ...shareDraft('en', shareDrafts.find!('en')),
  fallbackLink: 'spare',
  ...rest,
});

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  await i18n.changeLanguage('en');
  useSession.getState().setSession('a', 'guest');
  busy.length = 0;
  drawn.length = 0;
  captured = () => ({ uri: 'poster.jpg' });
  draft.mockResolvedValue(answer());
  upload.mockResolvedValue({ link: 'page' });
  prefetch.mockResolvedValue(true);
  sheet.picture.mockResolvedValue(true);
  sheet.text.mockResolvedValue(true);
});
afterEach(async () => {
  await jest.runAllTimersAsync();
  jest.useRealTimers();
});

const refusal = new ApiError('refused', 409, 'SHARE_CHANGED', { fallbackLink: 'refused' });
const offline = new NetworkError('offline', '/v1/share');
const withPoster = (link: string) => ['picture', 'poster.jpg', expect.stringMatching(`${link}$`)];
const inWords = (text: string) => ['text', expect.stringMatching(`${text}$`)];

test.each<[string, () => unknown, unknown[]]>([
  ['nothing fails', () => {}, withPoster('page')],
  [
    'the same was shared before',
    () => draft.mockResolvedValue(answer({ existing: { link: 'known' } })),
    withPoster('known'),
  ],
  ['the draft never arrives', () => draft.mockImplementation(never), inWords(plain)],
  ['the draft is rejected', () => draft.mockRejectedValue(refusal), inWords(plain)],
  [
    'the phrase is unknown',
    () => draft.mockResolvedValue(answer({ phrase: { case: 'moon', params: {} } })),
    inWords(plain),
  ],
  [
    'the draft is incomplete',
    () => draft.mockResolvedValue({ phrase: {} } as ShareDraftAnswer),
    inWords(plain),
  ],
  ['the silhouette never loads', () => prefetch.mockImplementation(never), withPoster('page')],
  [
    'the capture fails',
    () => {
      captured = () => ({ error: new Error('no memory') });
    },
    inWords('spare'),
  ],
  ['the upload is rejected', () => upload.mockRejectedValue(refusal), withPoster('refused')],
  ['the network is lost', () => upload.mockRejectedValue(offline), withPoster('spare')],
  ['the upload never finishes', () => upload.mockImplementation(never), withPoster('spare')],
])('always has something to share if %s', async (_, prepare, [kind, ...sent]) => {
  prepare();
  press();
  press();
  await jest.advanceTimersByTimeAsync(4500);
  expect(sheet[kind as 'text']).toHaveBeenCalledTimes(1);
  expect(sheet[kind as 'text']).toHaveBeenCalledWith(...sent);
  expect(sheet[kind === 'text' ? 'picture' : 'text']).not.toHaveBeenCalled();
  expect(busy).toEqual([true, false]);
});

test('leaves a creature out of the image if its silhouette loads too slowly', async () => {
  press();
  await jest.advanceTimersByTimeAsync(4500);
  prefetch.mockImplementation(never);
  press();
  await jest.advanceTimersByTimeAsync(4500);
  expect(drawn).toEqual(['/pictures/perisphinctes.large.png', null]);
});

test('shares text if the share sheet does not accept the image', async () => {
  sheet.picture.mockRejectedValue(new Error('not available'));
  press();
  await jest.advanceTimersByTimeAsync(4500);
  expect(sheet.text).toHaveBeenCalledWith(sheet.picture.mock.calls[0]?.[1]);
});

test('opens one share sheet for presses while it is opening', async () => {
  draft.mockRejectedValue(refusal);
  sheet.text.mockImplementation(never);
  for (let times = 0; times < 20; times += 1) {
    press();
    await jest.advanceTimersByTimeAsync(10);
  }
  expect(sheet.text).toHaveBeenCalledTimes(1);
  // Android does not always report that its share sheet was closed.
  await jest.advanceTimersByTimeAsync(1000);
  press();
  await jest.advanceTimersByTimeAsync(100);
  expect(sheet.text).toHaveBeenCalledTimes(2);
});

test('opens the share sheet only after a scan’s animation', async () => {
  press();
  setScenePlaying(true);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(busy).toEqual([true, false]);
  expect(sheet.picture).not.toHaveBeenCalled();
  setScenePlaying(false);
  await jest.advanceTimersByTimeAsync(50);
  expect(sheet.picture).toHaveBeenCalledTimes(1);
});

test.each([
  ['the draft is loading', () => draft.mockImplementation(never), 100],
  ['the upload is in flight', () => upload.mockImplementation(never), 1000],
  ['a scan’s animation delays the share sheet', () => setScenePlaying(true), 4500],
])('shares nothing after another player has signed in while %s', async (_, hold, untilMs) => {
  hold();
  press();
  await jest.advanceTimersByTimeAsync(untilMs);
  useSession.getState().setAccessToken(null);
  useSession.getState().setSession('b', 'guest');
  setScenePlaying(false);
  await jest.advanceTimersByTimeAsync(100);
  expect(busy).toEqual([true, false]);
  await jest.advanceTimersByTimeAsync(5000);
  expect([sheet.picture.mock.calls, sheet.text.mock.calls]).toEqual([[], []]);
});
