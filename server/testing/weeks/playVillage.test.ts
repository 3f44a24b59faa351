import { playVillage } from './playVillage.ts';

test('some players live a few days, and all answers agree', async () => {
  // Within these days somebody studies, swaps, signs in on a second phone, and leaves.
  expect(await playVillage(24, 6)).toEqual([]);
});
