import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { PlayerSave } from './playerSave.ts';
import { completeSave, mergeSaves, newSave } from './saveTable.ts';

const stored = readFileSync(join(__dirname, '../testing/playedSave.json'), 'utf8');
const oldSave = () => JSON.parse(stored);
const played = (): PlayerSave => completeSave(oldSave());
const fresh = () => newSave('2026-01-01T00:00:00Z', { adj: 'shy', noun: 'nautilus' });

test('a field that came later has its first value, in records within maps and lists too', () => {
  const stored = oldSave();
  delete stored.declinedTargets;
  delete stored.kit.screenSeen;
  delete stored.creatures.araucaria.parts;
  delete stored.creatures.araucaria.samples[0].finish;
  const save = completeSave(stored);
  expect(save).toEqual(played());
  expect(save.creatures.araucaria).toMatchObject({ parts: [], samples: [{ finish: 'COMMON' }] });
});

describe('a guest who signs in to an account that existed before', () => {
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

  test('has one card of what both have found, and the old id leads to it', () => {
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
    // Whoever was out with both phones has made one walk. What the account had before is no gain of it.
    expect(merged.walk).toMatchObject({ scans: 2 * account.walk!.scans, xpBefore: 0 });
    const another = mergeSaves({ ...account, walk: null }, guest);
    expect(another.walk?.xpBefore).toBe(account.totalXp);
    expect(merged.tallies).toMatchObject({ scans: 6, oldestMa: 145 });
    // The card that gave way is one more spare, as it was found.
    const spares = [...own.samples, ...card.samples];
    const found = { kind: 'RECONSTRUCTION', finish: 'RARE', foundAt: card.firstFoundAt };
    expect(merged.creatures.araucaria!.samples).toEqual([
      ...spares,
      expect.objectContaining(found),
    ]);
    // Both had begun the same rare creature.
    const parts = merged.assemblies.velociraptor!.parts.map(({ nameKey }) => nameKey);
    expect(new Set(parts).size).toBe(2);
  });

  test('keeps a gift as it was given, and the parts of what the account has whole', () => {
    const guest = played();
    const [gift] = guest.creatures.araucaria!.samples.splice(0);
    Object.assign(guest.creatures.araucaria!, { received: [gift] });
    const account = { ...fresh(), creatures: played().creatures };
    account.creatures.velociraptor = { ...account.creatures.araucaria!, taxonId: 'velociraptor' };
    const { creatures, assemblies } = mergeSaves(account, guest);
    expect(creatures.araucaria!.samples.at(-1)).toEqual(gift);
    const [part] = guest.assemblies.velociraptor!.parts;
    expect(creatures.velociraptor!.samples.map(({ id }) => id)).toContain(part!.id);
    expect(assemblies).toEqual({});
  });
});
