import { nextDrawnRows, type RowRange, stackedRows } from './rowWindow';

const rowHeight = 100;
const places = stackedRows(Array.from({ length: 200 }, () => rowHeight));
const height = 600;

/**
 * Runs frames until the range no longer changes. `most` is the largest number of rows added in one
 * frame.
 */
function settle(drawn: RowRange, top: number) {
  for (let [now, most] = [drawn, 0]; ; ) {
    const next = nextDrawnRows(places, now, { top, height });
    if (next === now) return { drawn: now, most };
    const kept = Math.min(now.to, next.to) - Math.max(now.from, next.from);
    most = Math.max(most, next.to - next.from - Math.max(0, kept));
    now = next;
  }
}

const isSeen = ({ from, to }: RowRange, top: number) =>
  from * rowHeight <= top && to * rowHeight >= Math.min(top + height, places.length * rowHeight);

it.each([
  ['opens', { from: 0, to: 4 }, 0],
  ['has scrolled a little', { from: 0, to: 18 }, 300],
  ['has jumped far down', { from: 0, to: 18 }, 12_340],
  ['has jumped to the end', { from: 0, to: 18 }, 19_400],
  ['has jumped back up', { from: 150, to: 180 }, 50],
  ['has become shorter than its scroll offset', { from: 300, to: 320 }, 30_000],
])('renders the rows around the viewport when the list %s, a few per frame', (_, drawn, top) => {
  const settled = settle(drawn, top);
  expect(isSeen(settled.drawn, Math.min(top, 19_400))).toBe(true);
  expect(settled.drawn.to - settled.drawn.from).toBeLessThanOrEqual(31);
  expect(settled.most).toBeLessThanOrEqual(4);
});

it.each([20, 60, 120])(
  'renders rows ahead of a fling of %d pixels per frame, in both directions',
  (pace) => {
    let { drawn } = settle({ from: 0, to: 8 }, 0);
    const stops = Array.from({ length: 150 }, (_, frame) => frame * pace);
    for (const top of [...stops, ...stops.toReversed()]) {
      expect(isSeen(drawn, top)).toBe(true);
      drawn = nextDrawnRows(places, drawn, { top, height });
    }
  },
);

it('keeps the rendered rows while the list is hidden', () => {
  const drawn = { from: 20, to: 40 };
  expect(nextDrawnRows(places, drawn, { top: 2_550, height: 0 })).toBe(drawn);
});
