import '@/platform/testing/androidPhone';

import { act, configure, render, screen } from '@testing-library/react-native';
import { ExpoRoot, router } from 'expo-router';
import { getMockContext } from 'expo-router/testing-library';
import { AccessibilityInfo, Dimensions } from 'react-native';
import { queryClient } from '@/api/queryClient';
import { useLocaleStore } from '@/i18n/localeStore';
import { auditedCases } from '../auditedCases';
import { caseGroups } from '../caseList';
import { talkBackFaults } from './talkBackFaults';
import { textFaults } from './textFaults';
import { type Box, layOut, phone } from './yogaLayout';

jest.mock('@/devSeams/useDevSweepDrive', () => jest.requireActual('../seams/useDevSweepDrive'));
jest.mock('@/platform/assets/assetAddress', () => ({ assetAddress: () => 'picture.png' }));
// The showcase delays responses. With the delay, the check would often miss their texts.
jest.mock('../cases/answers', () => ({
  ...jest.requireActual('../cases/answers'),
  settled: async (answer: () => unknown) => answer(),
}));
// These functions expect a native view, which the test renderer does not have.
jest.mock('react-native/Libraries/ReactNative/RendererProxy', () => ({
  ...jest.requireActual('react-native/Libraries/ReactNative/RendererProxy'),
  findNodeHandle: () => null,
}));
jest.mock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context'),
  useSafeAreaInsets: () => ({ top: 24, right: 0, bottom: 48, left: 0 }),
  useSafeAreaFrame: () => ({ x: 0, y: 0, width: 360, height: 640 }),
}));

/** The first requests all creatures of the local server's world, the second shows only icons. */
const withoutTexts = ['/posters/world', '/map/signs'];
/** `CASES='friends|pouch' npx jest src/dev/cases` tests only matching cases. */
const only = new RegExp((process.env.CASES ?? '').replaceAll('?', '\\?'));
const allCases = caseGroups.flatMap(({ entries }) => entries.map(({ address }) => address));
const addresses = allCases.filter(
  (address) => !withoutTexts.includes(address) && only.test(address),
);
const settings = (['en', 'ru'] as const).flatMap((lang) =>
  [1, 1.3, 2].map((fontScale) => ({ lang, fontScale })),
);

const pause = (ms: number) => act(() => new Promise((resume) => setTimeout(resume, ms)));
const hasText = () => screen.container.queryAll(({ type }) => type === 'Text').length > 0;
const mostWaits = 50;

const reported = new WeakMap<object, string>();

/** Lays out the screen and calls `onLayout` as Android does, until nothing changes. */
async function settledLayout(): Promise<Box[]> {
  for (let round = 0; ; round += 1) {
    const boxes = await layOut(screen.container);
    const events = boxes.flatMap(({ node, parent, left, top, width, height }) => {
      const { onLayout } = node.props;
      const view = node.unstable_fiber?.stateNode;
      const x = left - (parent?.left ?? 0);
      const y = top - (parent?.top ?? 0);
      const layout = { x, y, width, height };
      const now = JSON.stringify(layout);
      if (!onLayout || reported.get(view) === now) return [];
      reported.set(view, now);
      return () => onLayout({ nativeEvent: { layout } });
    });
    if (events.length === 0) return boxes;
    if (round > mostWaits) throw new Error('The layout keeps changing');
    await act(async () => {
      for (const send of events) send();
    });
  }
}

async function faultsNow(): Promise<string[]> {
  const boxes = await settledLayout();
  return [...textFaults(boxes), ...talkBackFaults(boxes)];
}

/** Ignores errors that disappear when animations have ended. */
async function lastingFaults(): Promise<string[]> {
  let faults = await faultsNow();
  for (let wait = 0; wait < 10 && faults.length > 0; wait += 1) {
    await pause(50);
    faults = await faultsNow();
  }
  return faults;
}

/**
 * Opens every case on a simulated small Android phone. Fails for errors, for texts that are cut off
 * or covered, and for what TalkBack cannot use. Several test files share the cases, since Jest runs
 * each file in its own worker.
 */
export function checkCases(part: number, parts: number): void {
  // Cached queries have timers of several minutes, which would delay the end of the tests.
  afterAll(() => queryClient.clear());

  test('every audited case is in the list', () => {
    const known = new Set(['/', ...allCases]);
    expect(auditedCases.filter((address) => !known.has(address))).toEqual([]);
  });

  test('every case is readable on a phone', async () => {
    expect(addresses).not.toEqual([]);
    process.env.EXPO_ROUTER_IMPORT_MODE = 'sync';
    configure({ asyncUtilTimeout: 60_000 });
    const faults: Record<string, unknown[]> = {};
    let open = '/';
    const add = (...found: unknown[]) => {
      faults[open] = [...(faults[open] ?? []), ...found];
    };
    jest.spyOn(console, 'error').mockImplementation(add);
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);

    await render(<ExpoRoot context={getMockContext('src/dev/showcase')} location="/" />);
    for (const address of addresses.filter((_, index) => index % parts === part - 1)) {
      open = address;
      await act(async () => router.replace(address));
      for (let wait = 0; wait < mostWaits && !hasText(); wait += 1) await pause(20);
      for (const { lang, fontScale } of settings) {
        open = `${address} ${lang} ${fontScale}`;
        const window = { ...phone, scale: phone.density, fontScale };
        await act(async () => {
          Dimensions.set({ window, screen: window });
          useLocaleStore.getState().setLang(lang);
        });
        if (!hasText()) add('blank');
        add(...(await lastingFaults()));
        if (faults[open]?.length === 0) delete faults[open];
      }
    }
    expect(faults).toEqual({});
  }, 600_000);
}
