import {
  albumChipLayout,
  albumNameWidth,
  albumStrip,
  albumStripWidth,
  goalTagShift,
  weatherShowsTemp,
} from './rowGeometry';

const album = { goal: 0, cells: 10, count: 28, natural: 150 };

it.each([
  ['enough space', { row: 300 }, { seg: 8, gap: 3 }, 129],
  ['one pixel too little', { row: 290 }, { seg: 7, gap: 3 }, 129],
  ['narrow segments', { row: 280 }, { seg: 6, gap: 3 }, 129],
  ['narrow gaps too, beside a goal', { row: 260, goal: 36 }, { seg: 6, gap: 2 }, 74],
  ['a single cell, which has no gaps', { row: 120, cells: 1 }, { seg: 6, gap: 3 }, 50],
  ['not measured yet', { row: 0 }, { seg: 8, gap: 3 }, 0],
])('shrinks the strip of the album chip before its name: %s', (_, part, strip, name) => {
  const measures = { ...album, ...part };
  expect(albumStrip(measures)).toEqual(strip);
  expect(albumNameWidth({ ...measures, strip })).toBe(name);
});

it.each([
  ['stays while the name fits', { row: 280 }, { strip: { seg: 6, gap: 3 }, name: 129 }],
  ['is hidden before the name is cut', { row: 230 }, { strip: null, name: 150 }],
  [
    'is hidden, and the name gets the remaining width',
    { row: 190, goal: 36 },
    { strip: null, name: 90 },
  ],
  [
    'keeps its size until everything is measured',
    { row: 0 },
    { strip: { seg: 8, gap: 3 }, name: 0 },
  ],
])('the strip %s', (_, part, layout) => {
  expect(albumChipLayout({ ...album, ...part })).toEqual(layout);
});

it('puts gaps only between the segments of a strip', () => {
  expect([0, 1, 10].map((cells) => albumStripWidth(cells))).toEqual([0, 8, 107]);
});

it.each([
  [80, true],
  [100, false],
  [0, true],
])('beside a name %i px wide, shows the temperature: %s', (natural, shows) => {
  const row = { total: 343, goal: 36, cells: 6, count: 24, weatherIcon: 44, weatherTemp: 30 };
  expect(weatherShowsTemp({ ...row, natural })).toBe(shows);
});

it.each([
  [300, -5],
  [0, 12],
  [150, 0],
])('keeps the tag of a goal at %i px within the row', (chipX, shift) => {
  expect(goalTagShift({ field: 343, chipX, chipSide: 36, tag: 60 })).toBe(shift);
});
