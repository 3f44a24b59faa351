import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { applyScanAlbum, getAlbumProgress } from '@/api/stores/albumStore';
import {
  applyScannerProgress,
  dismissScannerLevelUp,
  dismissScannerLooksGained,
  getScannerLevelState,
} from '@/api/stores/scannerStore';
import { album, progress, scan, walkTask, wardrobeLook } from '@/api/testing/records';
import type { ScanAnswer } from '@/contract/scan';
import { useGlossary } from '@/foundation/glossaryStore';
import { dismissOverlays } from '@/foundation/openOverlaysStore';
import { i18n } from '@/i18n/i18n';
import type { MapCtaState } from '@/points/mainButton';
import { ScanResultModal } from './ScanResultModal';
import { cardAnswer } from './testAnswers';

jest.mock('@/foundation/walkLog');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/haptics/haptics', () => ({ haptics: {} }));
const mockHeard: string[] = [];
jest.mock('@/platform/sound/sound', () => ({
  sound: {
    setUp: () => {},
    createPlayer: (_file: unknown, { name }: { name: string }) => ({
      restart: () => mockHeard.push(name),
    }),
  },
}));

const toPoint: MapCtaState = {
  kind: 'toPoint',
  targetId: 'p2',
  distanceM: 250,
  revived: false,
  reason: null,
};
const onClose = jest.fn();
const onFollowCta = jest.fn();
const onShown = jest.fn();

async function report(result: ScanAnswer, ctaState = toPoint) {
  await renderRouter({
    index: () => (
      <ScanResultModal
        visible
        result={result}
        ctaState={ctaState}
        onClose={onClose}
        onFollowCta={onFollowCta}
        onShown={onShown}
      />
    ),
    'card/[id]': () => null,
    'album-closed': () => null,
  });
}

const HIDDEN = { includeHiddenElements: true };
const press = (name: string | RegExp) =>
  fireEvent.press(screen.getByRole('button', { name, ...HIDDEN }));
const reportWindow = () => screen.container.queryAll(({ type }) => type === 'Modal')[0]!;
const pressBack = () => fireEvent(reportWindow(), 'requestClose');
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  mockHeard.length = 0;
  dismissScannerLevelUp();
  dismissScannerLooksGained();
  await i18n.changeLanguage('en');
});
afterEach(() => jest.useRealTimers());

it('continues to the next point once, and clears the events that the map would show again', async () => {
  const answer = cardAnswer(
    {},
    { scanner: progress(120, { level: 2 }), album: album(5, { outcome: 'newCell' }) },
  );
  applyScannerProgress(answer.scanner, { source: 'scan' });
  applyScanAlbum(answer.album, { replayed: false });
  await report(answer);

  await press('Next: point 250 m away');
  await press('Next: point 250 m away');
  await press('To the map');
  expect(onFollowCta).toHaveBeenCalledTimes(1);
  expect(onClose).not.toHaveBeenCalled();
  expect(getScannerLevelState().levelUp).toBeNull();
  expect(getAlbumProgress().scanEvent).toBeNull();
});

it('shows the rewards of its own scan, which closing the report of another one has dismissed', async () => {
  const look = wardrobeLook('red', { condition: { kind: 'badge', badgeId: 'one' } });
  const done = { task: walkTask(3), advanced: true, completedNow: true, issuedNow: false };
  await report(cardAnswer({}, { walkTask: done, scanner: progress(120, { looksGained: [look] }) }));
  await pass(20_000);
  for (const plate of ['Task done!', 'New case!']) {
    expect(screen.getAllByText(plate, HIDDEN)).not.toHaveLength(0);
  }
});

it.each([
  ['leaves the new look of another scan to its own report', 'scan', false],
  ['shows the new look of a terrain search', 'terrain', true],
] as const)('%s', async (_name, source, isShown) => {
  const look = wardrobeLook('red', { condition: { kind: 'badge', badgeId: 'one' } });
  applyScannerProgress(progress(120, { looksGained: [look] }), { source });
  await report(cardAnswer());
  await pass(20_000);
  expect(screen.queryAllByText('New case!', HIDDEN).length > 0).toBe(isShown);
});

it('opens the celebration of a complete album from every button that leads to the map', async () => {
  const closed = album(12, { outcome: 'newCell', closedNow: true, volume: 2 });
  await report(cardAnswer({}, { album: closed, scanner: progress(40) }));
  applyScanAlbum(closed, { replayed: false });
  await press('Next: album complete!');
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(screen).toHavePathname('/album-closed');
  expect(screen).toHaveSearchParams({ key: closed.key, volume: '2', xp: '10' });
  expect(getAlbumProgress().scanEvent).not.toBeNull();
});

it('blocks the buttons for a second after the first card, even if the device clock changes', async () => {
  await report(cardAnswer({}, { badgeUp: [{ key: 'firstCard', grade: 1 }] }));
  await press('To the map');
  await pressBack();
  expect(onClose).not.toHaveBeenCalled();
  jest.setSystemTime(Date.now() - 3_600_000);
  await pass(1000);
  await pressBack();
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('closes an open glossary entry before the report', async () => {
  await report(cardAnswer());
  await act(() => useGlossary.getState().open('epoch'));
  await pressBack();
  expect(useGlossary.getState().termKey).toBeNull();
  expect(onClose).not.toHaveBeenCalled();
  await pressBack();
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('plays the reveal on time, and opens the card only after it', async () => {
  await report(cardAnswer({ finish: 'RARE' }));
  await press(/^Ribbed ammonite/);
  await pass(1079);
  expect(mockHeard).toEqual(['finish-shine']);
  expect(onClose).not.toHaveBeenCalled();
  await pass(1);
  expect(mockHeard).toEqual(['finish-shine', 'celebrate-stamp']);
  await press(/^Ribbed ammonite/);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(screen).toHavePathname('/card/card');
});

it('skips the reveal on a tap, without opening the card', async () => {
  await report(cardAnswer({ finish: 'RARE' }));
  const body = screen.getByLabelText('New real find!', HIDDEN);
  const touch = (pageX: number) => ({ nativeEvent: { pageX, pageY: 0 } });
  await fireEvent(body, 'touchStart', touch(0));
  await fireEvent(body, 'touchEnd', touch(13));
  expect(mockHeard).toEqual([]);
  await fireEvent(body, 'touchStart', touch(0));
  await fireEvent(body, 'touchEnd', touch(12));
  await press(/^Ribbed ammonite/);
  expect(mockHeard).toEqual(['celebrate-stamp']);
  expect(onClose).not.toHaveBeenCalled();
  await pass(5000);
  expect(mockHeard).toEqual(['celebrate-stamp']);
});

it.each([
  ['no record of the card', scan({ status: 'card' })],
  ['a record that fails to render', cardAnswer({ confirmed: {} as never })],
])('keeps the exit buttons working if the response has %s', async (_name, answer) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await report(answer);
  expect(screen.getAllByText('New card!', HIDDEN)).not.toHaveLength(0);
  await press('To the map');
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('reports once that it covers the screen', async () => {
  await report(cardAnswer());
  await pass(500);
  expect(onShown).not.toHaveBeenCalled();
  await fireEvent(reportWindow(), 'show');
  await fireEvent(reportWindow(), 'show');
  expect(onShown).toHaveBeenCalledTimes(1);
});

it('gives way to a notification or link only if the player has seen it', async () => {
  await report(cardAnswer());
  await act(dismissOverlays);
  expect(onClose).not.toHaveBeenCalled();
  await fireEvent(reportWindow(), 'show');
  await pass(2000);
  await act(dismissOverlays);
  expect(onClose).toHaveBeenCalledTimes(1);
});
