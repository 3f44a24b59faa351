import {
  type PosterPlateLayout,
  posterFigureBox,
  posterHeight,
  posterMonogramFrame,
  posterNameSize,
  posterPlateLayout,
  posterPresetFor,
  posterStudyReserve,
  posterTier,
} from './posterGeometry';
import { posterGridPath, posterLayerHatch, posterMapRings, posterSealPath } from './posterPaths';
import { posterRevealScore, posterUpgradeScore } from './posterScore';
import {
  posterAssemblyBar,
  posterCompactAge,
  posterContentKind,
  posterMonogramLetter,
} from './posterTexts';

it('uses larger sizes for a full poster than for a tile', () => {
  expect([242, 243, 290].map(posterHeight)).toEqual([339, 340, 406]);
  expect([242.9, 243].map(posterPresetFor)).toEqual(['tile', 'full']);
  expect([Number.NaN, 0, 2.5, 7].map(posterTier)).toEqual([1, 1, 3, 5]);
  expect([posterStudyReserve('tile'), posterStudyReserve('full')]).toEqual([37, 50]);
});

it('computes the layout of the name plate', () => {
  const tile = posterPlateLayout(160, 'tile');
  expect(tile.top).toBeCloseTo(134.4);
  const tops = ({ name, sub, meta, foot }: PosterPlateLayout) =>
    [name, sub, meta, foot].map((row) => row && +row.top.toFixed(3));
  expect(tops(tile)).toEqual([10.168, 29.168, 43.168, 58.6]);
  const full = posterPlateLayout(290, 'full');
  expect(tops(full)).toEqual([20.992, 52.992, 73.992, 116.4]);
  // Rows that would overlap the bottom line of a small poster are left out.
  const rows = [154, 134, 114, 91, 63, 51].map((width) => posterPlateLayout(width, 'tile'));
  expect(
    rows.map(({ sub, meta, hasAge, hasRarity }) => [!!sub, !!meta, hasAge, hasRarity]),
  ).toEqual([
    [true, true, true, true],
    [true, false, true, true],
    [false, false, true, true],
    [false, false, true, true],
    [false, false, false, true],
    [false, false, false, false],
  ]);
});

it('fits the monogram between the tags of a full poster', () => {
  const near = posterMonogramFrame(290, 'full', true);
  expect([near.fontSize, near.top].map((px) => +px.toFixed(2))).toEqual([182.35, -24.45]);
  const far = posterMonogramFrame(290, 'full', true, 8);
  expect([far.fontSize, far.top].map((px) => +px.toFixed(2))).toEqual([177.65, -19.75]);
  const tile = posterMonogramFrame(160, 'tile', false);
  expect(tile.fontSize).toBeCloseTo(112);
  expect(tile.top).toBeCloseTo((posterFigureBox(160).height - 112) / 2);
});

it('computes the paths of grid, rings, hatch and seal', () => {
  const lines = (path: string) => path.split('M').length - 1;
  for (const width of [128, 160, 243, 290]) {
    expect(lines(posterGridPath(width, 0.6 * posterHeight(width)))).toBe(14 + 11);
  }
  expect(posterMapRings(290, 243.6)).toHaveLength(11);
  expect(posterMapRings(0, 100)).toEqual([]);
  expect([posterGridPath(0, 100), posterLayerHatch(0, 100)]).toEqual([
    '',
    { horizontal: '', diagonal: '' },
  ]);
  expect(posterSealPath(100)).toMatch(/^M50.00 0.00L60.24 5.15L71.69 4.95L78.68 14.04L/);
});

it.each([
  [{ track: 'PLACE', photoUrl: 'p' }, 'place'],
  [{ track: 'STRATUM', silhouetteUrl: 's' }, 'rock'],
  [{ track: 'SPECIES', silhouetteUrl: 's', assembly: { done: 2, total: 5 } }, 'assembly'],
  [{ track: 'SPECIES', silhouetteUrl: 's', assembly: { done: 3, total: 3 } }, 'silhouette'],
  [{ track: 'SPECIES', assembly: { done: 0, total: 0 } }, 'monogram'],
  [{ track: 'SPECIES', photoUrl: 'p', silhouetteUrl: 's' }, 'photo'],
  [{ track: 'SPECIES', photoUrl: 'p', silhouetteUrl: 's', imageFailed: true }, 'monogram'],
] as const)('picks the artwork for %j', (card, content) => {
  expect(posterContentKind(card)).toBe(content);
});

it.each([
  [5, 12, { segments: null, filled: 5, ratio: 5 / 12 }],
  [7, 4, { segments: 4, filled: 4, ratio: 1 }],
  [2.9, 4.9, { segments: 4, filled: 2, ratio: 0.5 }],
  [10, 10, { segments: 10, filled: 10, ratio: 1 }],
  [0, 0, { segments: 0, filled: 0, ratio: 0 }],
])('shows %d of %d parts', (done, total, bar) => {
  expect(posterAssemblyBar(done, total)).toEqual(bar);
});

it.each([
  [100.5, 93.9, '97 ma'],
  [1.4, 0.5, '1 ma'],
  [0.0117, 0, '6 ka'],
  [0.5, 0.4, '450 ka'],
])('abbreviates the age %d to %d', (olderMa, youngerMa, text) => {
  const { value, unit } = posterCompactAge({ olderMa, youngerMa });
  expect(`${value} ${unit}`).toBe(text);
});

it('counts Unicode characters, not UTF-16 units', () => {
  expect([12, 13].map((length) => posterNameSize('🦕'.repeat(length), 'tile'))).toEqual([15, 13]);
  expect([posterMonogramLetter(' ёж'), posterMonogramLetter('  ')]).toEqual(['Ё', '']);
});

// Columns: plate, rarity lands, finish, first spark, seal lands, end unsealed, end sealed.
it.each([
  [1, false, [120, 680, 300, 420, 1060, 680, 1060]],
  [2, true, [120, 680, 300, 420, 1060, 1040, 1060]],
  [3, false, [120, 680, 300, 420, 1060, 680, 1060]],
  [3, true, [700, 1080, 120, 240, 1460, 1080, 1460]],
  [4, true, [1000, 1380, 120, 240, 1760, 1380, 1760]],
  [5, false, [120, 680, 300, 420, 1060, 820, 1060]],
  [5, true, [1300, 1680, 120, 240, 2060, 1680, 2060]],
])('times the reveal of tier %d, name delayed: %j', (tier, nameDelay, times) => {
  const sealed = posterRevealScore(tier, { nameDelay, seal: true });
  expect([
    sealed.plate.delay,
    sealed.rarityLandAt,
    sealed.finish.delay,
    sealed.sparks.delay,
    sealed.sealLandAt,
    posterRevealScore(tier, { nameDelay }).endAt,
    sealed.endAt,
  ]).toEqual(times);
});

it('gives glint, glow and shine only to their tiers', () => {
  const scores = [1, 2, 3, 4, 5].map((tier) => posterRevealScore(tier, { nameDelay: true }));
  expect(scores.map(({ glint }) => glint?.delay)).toEqual([undefined, 680, ...Array(3)]);
  expect(scores.map(({ glow }) => glow?.dur)).toEqual([...Array(4), 520]);
  expect(scores.map(({ shinyAt }) => shinyAt)).toEqual([null, null, 120, 120, 120]);
  expect([2, 3].map((tier) => posterUpgradeScore(tier))).toMatchObject([
    { endAt: 1060, shinyAt: null },
    { endAt: 1060, shinyAt: 500, crossfade: { delay: 620, dur: 300 } },
  ]);
});
