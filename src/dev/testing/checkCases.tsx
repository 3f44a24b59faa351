import '@/platform/testing/androidPhone';

import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { ExpoRoot, router } from 'expo-router';
import { getMockContext } from 'expo-router/testing-library';
import { AccessibilityInfo, Dimensions, NativeModules } from 'react-native';
import { languages } from '@/contract/languages';
import { useLocaleStore } from '@/i18n/localeStore';
import { auditedCases } from '../auditedCases';
import { caseGroups } from '../caseList';
import { saidWords } from './saidWords';
import { talkBackFaults } from './talkBackFaults';
import { isBlank, textFaults } from './textFaults';
import { type Box, layOut, phone } from './yogaLayout';

jest.mock('@/devSeams/useDevSweepDrive', () => jest.requireActual('../seams/useDevSweepDrive'));
jest.mock('@/platform/assets/assetAddress', () => ({ assetAddress: () => 'picture.png' }));
// Without it, screens lack Google's button: this build has no client identifiers.
jest.mock('@/platform/googleSignIn/googleSignIn', () => ({
  googleSignIn: { isSetUp: () => true },
}));
/** The button that the open case wants pressed. In the browser, `usePressed` presses it. */
const mockButton = { name: null as string | null };
jest.mock('../usePressed', () => ({
  usePressed: (name: string | null) => {
    mockButton.name = name;
  },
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

/**
 * The first requests all creatures of the local server's world, the others show only icons and an
 * image.
 */
const withoutTexts = ['/posters/world', '/map/signs', '/share-preview?shareCase=long&png=1'];
/** `CASES='friends|pouch' npx jest src/dev/cases` tests only matching cases. */
const only = new RegExp((process.env.CASES ?? '').replaceAll('?', '\\?'));
const allCases = caseGroups.flatMap(({ entries }) => entries.map(({ address }) => address));
const addresses = allCases.filter(
  (address) => !withoutTexts.includes(address) && only.test(address),
);
const fontScales = [2, 1.3, 1];
const mostLayouts = 50;
const stepMs = 250;

jest.setTimeout(600_000);
jest.useFakeTimers();

type Animation = { toValue: number };
type OnEnd = (result: { finished: true; value: number }) => void;
// Jest's animations end without a value. Everything that fades in would stay invisible.
NativeModules.NativeAnimatedModule.startAnimatingNode = (
  _id: number,
  _node: number,
  { toValue: value }: Animation,
  onEnd: OnEnd,
) => setTimeout(() => onEnd({ finished: true, value }), 16);

/** Passes the time in steps: effects run after each, and start the timers of the next state. */
async function pass(ms: number): Promise<void> {
  for (let passed = 0; passed < ms; passed += stepMs) {
    await act(() => jest.advanceTimersByTimeAsync(stepMs));
  }
}

/** Presses a button of the open sheet or, without one, of the screen. */
async function press(name: string): Promise<void> {
  const [sheet = screen.container] = screen.container.queryAll(({ type }) => type === 'Modal');
  const [button] = within(sheet).getAllByRole('button', { name });
  if (button) await fireEvent.press(button);
}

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
    if (round > mostLayouts) throw new Error('The layout keeps changing');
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
  if ((await faultsNow()).length === 0) return [];
  await pass(500);
  return faultsNow();
}

/**
 * Opens every case on a simulated small Android phone, and follows it until nothing more changes.
 * Fails for errors, for texts that are cut off or covered, and for what TalkBack cannot use.
 * Several test files share the cases, since Jest runs each file in its own worker.
 */
export function checkCases(part: number, parts: number): void {
  test('every audited case is in the list', () => {
    const known = new Set(['/', ...allCases]);
    expect(auditedCases.filter((address) => !known.has(address))).toEqual([]);
  });

  test.each(languages)('every case is readable on a phone, in %s', async (lang) => {
    expect(addresses).not.toEqual([]);
    process.env.EXPO_ROUTER_IMPORT_MODE = 'sync';
    const faults: Record<string, unknown[]> = {};
    let open = '/';
    const add = (...found: unknown[]) => {
      if (found.length > 0) faults[open] = [...(faults[open] ?? []), ...found];
    };
    jest.spyOn(console, 'error').mockImplementation(add);
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(true);

    const checkIn = async (address: string) => {
      // Reversed each time, since a change of the font scale renders everything again.
      for (const fontScale of fontScales.reverse()) {
        open = `${address} ${fontScale}`;
        const window = { ...phone, scale: phone.density, fontScale };
        await act(async () => Dimensions.set({ window, screen: window }));
        add(...(await lastingFaults()));
      }
    };

    useLocaleStore.getState().setLang(lang);
    await render(<ExpoRoot context={getMockContext('src/dev/showcase')} location="/" />);
    for (const address of addresses.filter((_, index) => index % parts === part - 1)) {
      open = address;
      mockButton.name = null;
      await act(async () => router.replace(address));
      // Long enough for messages to appear, and too short for them to disappear.
      await pass(1000);
      if (mockButton.name !== null) {
        await press(mockButton.name);
        await pass(1000);
      }
      if (isBlank(await settledLayout())) add('blank');
      await checkIn(address);
      const before = saidWords().join();
      // Longer than any reveal.
      await pass(9000);
      if (saidWords().join() === before) add(...(await lastingFaults()));
      else await checkIn(address);
    }
    expect(faults).toEqual({});
  });
}
