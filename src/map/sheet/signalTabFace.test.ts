import { album } from '@/api/testing/records';
import { eras } from '@/cards/eras';
import type { StrongSignal } from '@/contract/mapPoints';
import { i18n } from '@/i18n/i18n';
import { testPoint } from '@/points/testPoint';
import { mapHudLayout } from '@/tokens/dock';
import { colors } from '@/tokens/palette';
import { signalSheetCeiling, signalTabFace, signalTabHeight } from './signalTabFace';

const t = i18n.getFixedT('en');
const signal = (rest: Partial<StrongSignal> = {}): StrongSignal => ({
  id: 's',
  promise: 'newCell',
  albumKey: null,
  albumName: null,
  volume: null,
  ...rest,
});

it('has the title of the signal and the colour of its point', () => {
  const point = testPoint('a', { signal: signal({ albumName: album(0) }) });
  const face = signalTabFace(t, point);
  expect(face).toMatchObject({
    title: 'Strong signal',
    fill: eras.JURASSIC.ink,
    ink: colors.mapGlyphOnFill,
    gift: false,
  });
  expect(face?.promise).toMatch(/^New creature for album “.+”$/);
});

it('uses a neutral colour if the era is unknown, and marks a gift', () => {
  const face = signalTabFace(t, testPoint('a', { paleo: null, signal: signal({ gift: true }) }));
  expect(face).toEqual({
    title: 'Gift signal',
    promise: 'New creature for album “”',
    fill: colors.surfaceHigh,
    ink: colors.text,
    gift: true,
  });
  expect(signalTabFace(t, testPoint('a'))).toBeNull();
});

it.each([
  [800, 24, 562],
  [800, 40, 546],
  [640, 24, 402],
])(
  'limits a sheet on a screen %d high with a status bar of %d to %d',
  (height, inset, expected) => {
    expect(signalSheetCeiling(height, 1, mapHudLayout(inset))).toBeCloseTo(expected, 6);
    expect(signalTabHeight(1.3)).toBeCloseTo(113.8, 6);
  },
);
