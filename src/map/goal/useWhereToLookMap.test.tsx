import { act, renderHook, waitFor } from '@testing-library/react-native';
import { mapApi } from '@/api/mapApi';
import { Phone } from '@/api/testing/Phone';
import type { WhereToLookTargetAnswer } from '@/contract/whereToLook';
import { openWhereToLook, useWhereToLookStore } from '@/goal/whereToLookStore';
import { useSession } from '@/session/sessionStore';
import { useWhereToLookMap } from './useWhereToLookMap';

jest.mock('expo-router', () => ({ useRouter: () => ({}) }));
jest.mock('@/platform/network/network');
jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/api/mapApi', () => ({
  mapApi: {
    getWhereToLookTarget: jest.fn(async () => ({ target: null })),
    putWhereToLookTarget: jest.fn(),
    getWhereToLook: async () => ({ count: 0, points: [] }),
  },
}));
const server = jest.mocked(mapApi);

test('a new goal closes its panel, and leaves that of another creature open', async () => {
  useSession.getState().setSession('token', 'account');
  const { result } = await renderHook(useWhereToLookMap, { wrapper: Phone });
  const openPanel = () => useWhereToLookStore.getState().panel?.taxonId;
  const makeGoal = async (taxonId: string, meanwhile = () => {}) => {
    let respond = (_: WhereToLookTargetAnswer) => {};
    server.putWhereToLookTarget.mockReturnValueOnce(new Promise((resolve) => (respond = resolve)));
    await act(async () => openWhereToLook(taxonId, null));
    await waitFor(() => expect(result.current.panel).not.toBeNull());
    await act(async () => result.current.panel?.onMakeGoal());
    await act(async () => meanwhile());
    await act(async () => respond({ target: { taxonId, suggested: false } }));
    await waitFor(() => expect(result.current.panel?.pending).not.toBe(true));
  };
  await makeGoal('a', () => openWhereToLook('b', null));
  expect(openPanel()).toBe('b');
  await makeGoal('b');
  expect(openPanel()).toBeUndefined();
});
