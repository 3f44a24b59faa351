import { holdRequests } from '@/api/testing/holdRequests';
import { networkPosition } from './networkPositionQuery';

jest.mock('@/foundation/walkLog', () => ({ logWalk: jest.fn() }));

const { now } = Date;
let aheadMs = 0;
Date.now = () => now() + aheadMs;
const waitQuarterHour = () => {
  aheadMs += 900_000;
};
// Otherwise a test would find the cached position of the previous one.
beforeEach(waitQuarterHour);

const ask = async (answer: unknown) => {
  const network = holdRequests();
  const position = networkPosition();
  await (await network.sent('GET /v1/geo/hint')).answer(answer);
  return position;
};

it.each([[{}], [{ lat: 55.7 }], [{ lat: 'north', lng: 37 }], [{ lat: null, lng: 37 }], [[]]])(
  'returns null for %j',
  async (answer) => {
    expect(await ask(answer)).toBeNull();
  },
);

it('accepts numbers and strings, and requests once in a quarter of an hour', async () => {
  const place = { lat: 55.75, lng: 37.6 };
  expect(await ask({ lat: '55.75 N', lng: 37.6 })).toEqual(place);
  const network = holdRequests();
  expect(await networkPosition()).toEqual(place);
  expect(network.held).toEqual([]);

  waitQuarterHour();
  expect(await ask({ lat: 1, lng: 2 })).toEqual({ lat: 1, lng: 2 });
});
