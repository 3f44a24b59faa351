import { simulateVillage } from './simulateVillage.ts';

test('all responses agree in a simulation of several players and days', async () => {
  // In this simulation players study, trade, sign in on a second phone, and delete their account.
  expect(await simulateVillage(24, 6)).toEqual([]);
});
