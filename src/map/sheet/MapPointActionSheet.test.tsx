import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { act, renderRouter } from 'expo-router/testing-library';
import { StyleSheet } from 'react-native';
import { setOsNotifPermission } from '@/api/notifPermissionStore';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import type { ScanPreviewAnswer } from '@/contract/mapPoints';
import { useToastStore } from '@/foundation/toastStore';
import { useLocaleStore } from '@/i18n/localeStore';
import {
  testCreature,
  testPaleo,
  testPoint,
  testPreview,
  testReading,
  testRefresh,
} from '@/points/testPoint';
import { MapPointActionSheet, type MapPointActionSheetProps } from './MapPointActionSheet';

jest.mock('@/platform/network/network');

const answer: ScanPreviewAnswer = {
  geology: {
    status: 'found',
    unit: { formationName: 'Morrison', nameKind: 'FORMATION', name: 'Morrison' },
    attribution: { datasetName: 'Macrostrat', source: '' },
  },
  pool: { status: 'empty', dataset: { source: 'PBDB' } },
  coverage: {
    step: null,
    reason: 'EMPTY',
    nearKm: null,
    bearingDeg: null,
    rock: null,
    unitName: null,
    source: null,
  },
};

let requests: string[];
let failing: boolean;
const onScan = jest.fn();
const onNext = jest.fn();

beforeEach(() => {
  useLocaleStore.getState().setLang('en');
  setOsNotifPermission('granted');
  requests = [];
  failing = false;
  onScan.mockClear();
  onNext.mockClear();
  queryClient.clear();
  useToastStore.getState().clear();
  globalThis.fetch = (async (url: string) => {
    requests.push(url.slice(url.indexOf('/v1/')));
    const text = async () => JSON.stringify(failing ? {} : answer);
    return { status: failing ? 500 : 200, statusText: '', headers: new Headers(), text };
  }) as unknown as typeof fetch;
});

const near = { inRange: true, distanceM: 12 };
const far = { inRange: false, distanceM: 320 };
const read = { reading: testReading('COMPLETED') };

async function show(props: Partial<MapPointActionSheetProps> = {}) {
  await renderRouter({
    index: () => (
      <QueryProvider>
        <MapPointActionSheet
          selected={testPoint('a')}
          reading={testReading('NOT_STARTED')}
          canScan={false}
          place={near}
          fixKnown
          isScanPending={false}
          scanPhase="idle"
          sweepStartedAt={0}
          onScan={onScan}
          onClose={() => {}}
          bottomInset={0}
          {...props}
        />
      </QueryProvider>
    ),
  });
  await act(async () => {});
}

it.each<[string, Partial<MapPointActionSheetProps>, string, 'scan' | 'next' | string | null]>([
  ['on the point', { canScan: true }, 'SCAN', 'scan'],
  ['for a guest whose trial is over', { canScan: true, scanLocked: true }, 'SCAN', 'scan'],
  ['too far', { place: far }, 'MOVE CLOSER', 'Move a little closer'],
  [
    'position unknown',
    { fixKnown: false, place: null },
    'FINDING YOU…',
    "The instrument doesn't know",
  ],
  ['scanning', { isScanPending: true }, 'SCANNING…', null],
  ['completed', { ...read, onNext }, 'TO THE NEXT', 'next'],
  [
    'completed and revived',
    {
      ...read,
      onNext,
      canScan: true,
      selected: testPoint('a', { refresh: testRefresh({ available: true }) }),
    },
    'SCAN',
    'scan',
  ],
])('the button of a point: %s', async (_name, props, label, expected) => {
  await show(props);
  await fireEvent.press(screen.getByRole('button', { name: label }));
  const toast = useToastStore.getState().message;
  expect(onScan).toHaveBeenCalledTimes(expected === 'scan' ? 1 : 0);
  expect(onNext).toHaveBeenCalledTimes(expected === 'next' ? 1 : 0);
  if (expected === null || expected === 'scan' || expected === 'next') expect(toast).toBeNull();
  else expect(toast).toContain(expected);
});

it('shows that a point is completed if there is no next one', async () => {
  await show(read);
  expect(screen.getByText('Point read')).toBeTruthy();
});

it("shows the progress of a scan instead of the button's label", async () => {
  await show({ scanPhase: 'sweep', sweepStartedAt: Date.now() });
  await fireEvent.press(screen.getByRole('button', { name: 'SCAN', busy: true }));
  expect(onScan).not.toHaveBeenCalled();
});

it.each([
  ['far away', { place: far }, '320 m'],
  ['here', {}, "You're here"],
  ['completed', { ...read, place: far }, null],
  ['position unknown', { fixKnown: false }, null],
])('shows the distance to a point that can be read: %s', async (_name, props, chip) => {
  await show(props);
  const shown = ['320 m', "You're here"].filter((text) => screen.queryByText(text));
  expect(shown).toEqual(chip ? [chip] : []);
});

it('names a point without geology after its location', async () => {
  const location = { name: 'The old quarry', description: '', imageUrl: null };
  await show({ selected: testPoint('a', { paleo: null, location }) });
  expect(screen.getByRole('heading', { name: 'The old quarry' })).toBeTruthy();
  expect(screen.queryByText('AGE')).toBeNull();
});

it('omits unknown rocks and environments', async () => {
  const paleo = testPaleo({ rockKey: 'CHEESE', environment: 'MOON' as never });
  await show({ selected: testPoint('a', { paleo }) });
  expect(screen.getByRole('heading', { name: 'Jurassic' })).toBeTruthy();
  expect(screen.queryByText(/CHEESE|MOON|ROCK|SETTING/)).toBeNull();
});

it('lets screen readers read the name of a creature in parts only once', async () => {
  const next = testCreature('Mammuthus', { samplesCollected: 2, samplesRequired: 5 });
  await show({ selected: testPoint('a', { preview: testPreview({ next }) }) });
  expect(screen.getByText('2/5')).toBeTruthy();
  expect(screen.getAllByRole('img', { name: 'Mammuthus' })).toHaveLength(1);
  expect(screen.queryByText('Mammuthus')).toBeNull();
});

describe('the scan preview', () => {
  const more = () => screen.getByRole('button', { name: 'More details' });

  it('is requested once for the coverage line and the details, and again in another language', async () => {
    await show();
    await waitFor(() => screen.getByText('The map is blank here'));
    expect(screen.queryByText('Morrison')).toBeNull();
    await fireEvent.press(more());
    expect(screen.getByText('Morrison')).toBeTruthy();
    expect(screen.getByText('Macrostrat · PBDB')).toBeTruthy();
    expect(requests).toHaveLength(1);
    await act(() => useLocaleStore.getState().setLang('ru'));
    await waitFor(() => expect(requests).toHaveLength(2));
  });

  it('is requested again after a failure when the player opens the details', async () => {
    failing = true;
    await show();
    await waitFor(() => expect(queryClient.isFetching()).toBe(0));
    const before = requests.length;
    failing = false;
    await fireEvent.press(more());
    await waitFor(() => screen.getByText('Morrison'));
    expect(requests).toHaveLength(before + 1);
  });
});

it('fixes its height only after a slow phone has finished the layout', async () => {
  jest.useFakeTimers();
  await show();
  const content = screen.root?.queryAll(({ type }) => type === 'RCTScrollView').at(-1);
  if (!content) throw new Error('The sheet has no scroll view');
  const height = () => StyleSheet.flatten(content.parent?.props.style)?.height;
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(height()).toBeUndefined();
  await fireEvent(content, 'layout', { nativeEvent: { layout: { height: 320 } } });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(height()).toBe(320);
  jest.useRealTimers();
});
