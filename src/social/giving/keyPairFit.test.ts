import { keyPairStart, nextKeyPairFit } from './useKeyPairFit';

/** Repeats the fitting steps until they end, for labels with these widths at full size. */
function settle(a: number, b: number, room: number, scale = 1) {
  let fit = keyPairStart(scale);
  for (let step = 0; !fit.done && step < 20; step += 1) {
    const share = fit.size / 16;
    fit = nextKeyPairFit(fit, { a: a * share, b: b * share }, room, 2);
  }
  return fit;
}

it.each([
  { labels: [60, 70], size: 16, icons: { a: true, b: true } },
  { labels: [60, 90], size: 14, icons: { a: true, b: true } },
  { labels: [60, 105], size: 16, icons: { a: true, b: false } },
  { labels: [140, 105], size: 12.8, icons: { a: false, b: false } },
  // The player's larger font size is worth more than an icon.
  { labels: [60, 90], size: 19.5, icons: { a: true, b: false }, scale: 1.3 },
])(
  'gives both labels of $labels the same font size',
  ({ labels: [a = 0, b = 0], size, icons, scale }) => {
    expect(settle(a, b, 110, scale)).toMatchObject({ size, icons, done: true });
  },
);
