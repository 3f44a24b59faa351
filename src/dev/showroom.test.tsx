import '@/platform/testing/androidPhone';

import { act, configure, render } from '@testing-library/react-native';
import { ExpoRoot, router } from 'expo-router';
import { getMockContext } from 'expo-router/testing-library';
import { queryClient } from '@/api/queryClient';
import { auditedCases } from './auditedCases';
import { caseGroups } from './caseList';

jest.mock('@/devSeams/useDevSweepDrive', () => jest.requireActual('./seams/useDevSweepDrive'));
jest.mock('@/platform/assets/assetAddress', () => ({ assetAddress: () => 'picture.png' }));
// Here a view is not what a phone's renderer knows.
jest.mock('react-native/Libraries/ReactNative/RendererProxy', () => ({
  ...jest.requireActual('react-native/Libraries/ReactNative/RendererProxy'),
  findNodeHandle: () => null,
}));

/** Asks the local server for all creatures of its world. */
const ofServer = '/posters/world';
const addresses = caseGroups.flatMap(({ entries }) => entries.map(({ address }) => address));

// What it keeps for minutes would hold up the end of the run.
afterAll(() => queryClient.clear());

test('every audited case is in the list', () => {
  const listed = ['/', ...addresses];
  expect(auditedCases.filter((address) => !listed.includes(address))).toEqual([]);
});

/** The first run on a machine compiles the whole app. */
test('every case opens on a phone, too', async () => {
  process.env.EXPO_ROUTER_IMPORT_MODE = 'sync';
  configure({ asyncUtilTimeout: 60_000 });
  const faults: Record<string, unknown[]> = {};
  let open = '/';
  jest.spyOn(console, 'error').mockImplementation((...words: unknown[]) => {
    faults[open] = [...(faults[open] ?? []), ...words];
  });
  jest.spyOn(console, 'warn').mockImplementation(() => {});

  await render(<ExpoRoot context={getMockContext('src/dev/showcase')} location="/" />);
  for (const address of addresses) {
    if (address === ofServer) continue;
    open = address;
    await act(async () => router.replace(address));
    await act(() => new Promise((resume) => setTimeout(resume, 20)));
  }
  expect(faults).toEqual({});
}, 600_000);
