import type { CollectionAnswer } from '@/contract/album';
import { collectionApi } from './collectionApi';
import { collectionQuery } from './collectionQuery';
import { queryClient } from './queryClient';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');
jest.mock('./collectionApi', () => ({ collectionApi: { getCollection: jest.fn() } }));
const server = jest.mocked(collectionApi.getCollection);

/** Mocks a server with `cards` places that sends at most `most` at once. */
function serverWith(cards: number, most: number): void {
  server.mockImplementation(async (limit = 200) => {
    const items = Array.from({ length: Math.min(cards, limit, most) });
    const track = { track: 'PLACE', cards, items, hasMore: items.length < cards };
    return { totals: { cards }, tracks: [track] } as unknown as CollectionAnswer;
  });
}
const asked = () => server.mock.calls.map(([limit]) => limit);

beforeEach(() => {
  queryClient.clear();
  server.mockReset();
});

test.each([
  ['up to 200 cards in one request', 200, 5000, 200, [200]],
  ['more than 200 cards in two requests', 460, 5000, 460, [200, 460]],
  ['more cards than the server sends, as far as possible', 900, 500, 500, [200, 900]],
])('reads a collection with %s', async (_, cards, most, read, limits) => {
  serverWith(cards, most);
  const answer = await queryClient.fetchQuery({ ...collectionQuery('en'), staleTime: 0 });
  expect(answer.tracks[0]?.items).toHaveLength(read);
  expect(asked()).toEqual(limits);
});

test('refetches a large collection with a single request', async () => {
  serverWith(460, 5000);
  await queryClient.fetchQuery({ ...collectionQuery('en'), staleTime: 0 });
  server.mockClear();
  await queryClient.fetchQuery({ ...collectionQuery('en'), staleTime: 0 });
  expect(asked()).toEqual([460]);
});
