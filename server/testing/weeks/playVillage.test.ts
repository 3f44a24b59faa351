import { playVillage } from './playVillage.ts';

test('some players live a few days, and all answers agree', async () => {
  expect(await playVillage(1, 6)).toEqual([]);
});
