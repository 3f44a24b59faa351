import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { PlayerSave } from './playerSave.ts';
import { completeSave, mergeSaves, newSave } from './saveTable.ts';

const stored = readFileSync(join(__dirname, '../testing/playedSave.json'), 'utf8');
const oldSave = () => JSON.parse(stored);
const played = (): PlayerSave => completeSave(oldSave());
const fresh = () => newSave('2026-01-01T00:00:00Z', { adj: 'shy', noun: 'nautilus' });

test('completeSave adds initial values for new fields, also inside maps and lists', () => {
  const stored = oldSave();
  delete stored.declinedTargets;
  delete stored.kit.screenSeen;
  delete stored.creatures.araucaria.parts;
  delete stored.creatures.araucaria.samples[0].finish;
  const save = completeSave(stored);
  expect(save).toEqual(played());
  expect(save.creatures.araucaria).toMatchObject({ parts: [], samples: [{ finish: 'COMMON' }] });
});

describe('a guest who signs in to an existing account', () => {
  test.each([
    ['brings everything into an empty one', fresh(), played(), ['nextHomeStoneAt', 'gameName']],
    ['loses nothing of a full one', played(), fresh(), []],
  ])('%s', (_, account, guest, ofAccount) => {
    const expected = {
      ...played(),
      ...Object.fromEntries(ofAccount.map((key) => [key, expect.anything()])),
    };
    expect(mergeSaves(account, guest)).toEqual(expected);
  });

  test('gets one card for a creature that both have, and its old id still works', () => {
    const account = played();
    const guest = played();
    const card = guest.creatures.araucaria!;
    Object.assign(card, { id: 'card-of-guest', kind: 'INFERRED', finish: 'RARE', lat: 1 });
    const merged = mergeSaves(account, guest);
    const own = account.creatures.araucaria!;
    expect(merged.creatures.araucaria).toMatchObject({
      id: own.id,
      kind: 'CONFIRMED',
      lat: own.lat,
      finish: 'RARE',
      copies: 4,
    });
    expect(merged.joinedCards['card-of-guest']).toBe(own.id);
    // Both walks become one. The account's earlier experience does not count as gained on it.
    expect(merged.walk).toMatchObject({ scans: 2 * account.walk!.scans, xpBefore: 0 });
    const another = mergeSaves({ ...account, walk: null }, guest);
    expect(another.walk?.xpBefore).toBe(account.totalXp);
    expect(merged.tallies).toMatchObject({ scans: 6, oldestMa: 145 });
    // The replaced card becomes one more spare.
    const spares = [...own.samples, ...card.samples];
    const found = { kind: 'RECONSTRUCTION', finish: 'RARE', foundAt: card.firstFoundAt };
    expect(merged.creatures.araucaria!.samples).toEqual([
      ...spares,
      expect.objectContaining(found),
    ]);
    // Both had parts of the same rare creature.
    const parts = merged.assemblies.velociraptor!.parts.map(({ nameKey }) => nameKey);
    expect(new Set(parts).size).toBe(2);
  });

  test('keeps received spares unchanged, and turns parts of a complete creature into spares', () => {
    const guest = played();
    const [gift] = guest.creatures.araucaria!.samples.splice(0);
    Object.assign(guest.creatures.araucaria!, { received: [gift], gift: { fromId: 'boris' } });
    const account = { ...fresh(), creatures: played().creatures };
    account.creatures.araucaria!.gift = { fromId: 'anna' };
    account.creatures.velociraptor = { ...account.creatures.araucaria!, taxonId: 'velociraptor' };
    const { creatures, assemblies } = mergeSaves(account, guest);
    expect(creatures.araucaria!.gift).toEqual({ fromId: 'anna' });
    expect(creatures.araucaria!.samples.at(-1)).toEqual(gift);
    const [part] = guest.assemblies.velociraptor!.parts;
    expect(creatures.velociraptor!.samples.map(({ id }) => id)).toContain(part!.id);
    expect(assemblies).toEqual({});
  });
});
