import type { ConfirmedFind, Reconstruction } from '@/contract/card';
import { cardOwnAge, dominantEra, groundAge, pickAge } from './cardAge';
import { type CreatureRecord, cardDetailOf, cardFace } from './cardFace';

const shared = {
  taxon: { name: 'Ammonites', vernacularName: null },
  rarity: { tier: 'RARE', globalOccurrences: 12 },
  silhouette: null,
  attribution: { source: 'A database', sourceShort: 'ADB' },
} as const;
const locality = { pbdbCollectionId: 1, name: null, formation: null, maxMa: 157, minMa: 152 };
const confirmed: ConfirmedFind = { kind: 'CONFIRMED', ...shared, locality };
const reconstructed: Reconstruction = {
  kind: 'INFERRED',
  ...shared,
  basis: { kind: 'AGE_ONLY', age: { topMa: 66, bottomMa: 100.5 } },
};
const card = (fields: Partial<CreatureRecord>) => ({ rarity: 'COMMON' as const, ...fields });

it("uses the data block of the card's kind", () => {
  const find = cardFace(card({ kind: 'CONFIRMED', confirmed, reconstructed }));
  expect(find).toMatchObject({ kind: 'CONFIRMED', rarity: 'RARE', confirmed, reconstructed: null });
  const odd = cardFace(card({ kind: 'ELSE' as never, confirmed, reconstructed, detail: 'READY' }));
  expect(odd).toMatchObject({ kind: 'INFERRED', confirmed: null, reconstructed });
  expect(odd.age).toEqual({ olderMa: 100.5, youngerMa: 66 });
});

it('hides the taxonomy of an unfinished card, but shows its age as soon as it is known', () => {
  const early = { kind: 'CONFIRMED', confirmed, detail: 'IN_PROGRESS' } as const;
  const face = cardFace(card(early));
  const age = { olderMa: 157, youngerMa: 152 };
  expect(face).toMatchObject({ taxon: shared.taxon, taxonDetail: null, confirmed: null, age });
  const bare = { kind: 'CONFIRMED', ...shared } as ConfirmedFind;
  expect(cardFace(card({ ...early, confirmed: bare })).age).toBeNull();
  const at = '2026-05-01T10:00:00Z';
  expect(cardDetailOf({ detail: 'IN_PROGRESS', detailReadyAt: at })).toMatchObject({ readyAt: at });
  expect(cardDetailOf({ detail: 'IN_PROGRESS', detailReadyAt: '' })).toMatchObject({
    readyAt: null,
  });
});

it('still returns a name if the data block is missing', () => {
  const face = cardFace(card({ kind: 'CONFIRMED', name: 'Stray' }));
  expect([face.taxon.name, face.rarity, face.confirmed]).toEqual(['Stray', 'COMMON', null]);
});

it.each([
  [152, 157, { olderMa: 157, youngerMa: 152 }],
  [5, -2, { olderMa: 5, youngerMa: -2 }],
  [0, 0, null],
  [0, -3, null],
  [null, 5, null],
  [Number.POSITIVE_INFINITY, 5, null],
])('picks an age from %j and %j', (one, other, age) => {
  expect(pickAge(one, other)).toEqual(age);
});

it('dates a real find by its locality only, and falls back to the ground for other cards', () => {
  const undated = { ...confirmed, locality: { ...locality, maxMa: Number.NaN } };
  expect(cardOwnAge({ confirmed: undated, reconstructed })).toBeNull();
  const age = { topMa: 201.4, bottomMa: 251.9 };
  expect(dominantEra(groundAge({ status: 'found', age })).code).toBe('T');
  expect(groundAge({ status: 'no_geology', age })).toBeNull();
  expect(dominantEra(null).code).toBe('—');
});
