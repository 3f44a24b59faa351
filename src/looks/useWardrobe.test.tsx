import { act, renderHook } from '@testing-library/react-native';
import { queryClient } from '@/api/queryClient';
import { holdRequests } from '@/api/testing/holdRequests';
import { Phone } from '@/api/testing/Phone';
import { look, wardrobeLook } from '@/api/testing/records';
import { useWardrobe } from './useWardrobe';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');

const network = holdRequests();
afterAll(() => queryClient.clear());

test('keeps the look that was tapped last while older responses arrive', async () => {
  const { result } = await renderHook(useWardrobe, { wrapper: Phone });
  const answer = async (request: (typeof network.held)[number], body: string) => {
    const looks = ['plain', 'red', 'blue'].map((id) => wardrobeLook(id, { worn: id === body }));
    await act(async () => {
      await request.answer({ looks, deviceLook: look(body) });
      // React Query notifies its observers asynchronously.
      await new Promise((resume) => setTimeout(resume, 10));
    });
  };
  const worn = () => result.current.answer?.looks.filter(result.current.putOn).map(({ id }) => id);
  await answer(await network.sent('GET /v1/looks'), 'plain');
  expect(worn()).toEqual(['plain']);

  await act(async () => void result.current.refetch());
  const older = await network.sent('GET /v1/looks');
  const [, red, blue] = result.current.answer!.looks;
  await act(async () => {
    for (const tapped of [red!, blue!, red!]) void result.current.choose(tapped);
  });
  for (const body of ['red', 'blue', 'red']) {
    await answer(await network.sent('POST /v1/looks/wear'), body);
    expect(worn()).toEqual(['red']);
  }
  await answer(older, 'plain');
  expect(worn()).toEqual(['red']);
});
