import { playVillage } from './playVillage.ts';

test('some players live a few days, and all answers agree', async () => {
  // Within these days somebody studies, swaps, and signs in on a second phone.
  expect(await playVillage(2, 6)).toEqual([]);
});
