import { deviceBodyOf, deviceLookColors } from './lookColors';

const body = (tokens: object) => deviceLookColors({ body: { tokens } }).body;

it('uses the starter look for a scanner without a look', () => {
  const starter = {
    body: { face: '#231e19', disc: '#3b342d', seamStops: null, seamRepeat: 1, ink: '#fbf5ea' },
    frame: { rim: '#231e19' },
    sticker: null,
  };
  expect(deviceLookColors(null)).toEqual(starter);
  expect(deviceLookColors({ body: null, frame: { tokens: null }, sticker: {} })).toEqual(starter);
  expect(deviceBodyOf(undefined)).toEqual({ disc: '#3b342d', ink: '#fbf5ea' });
});

it('uses a valid face colour for disc and rim too, and ignores a malformed one', () => {
  const look = deviceLookColors({ body: { tokens: { face: '#AA00bb' } } });
  expect([look.body.disc, look.frame.rim]).toEqual(['#AA00bb', '#AA00bb']);
  expect(body({ face: '#fff' })).toMatchObject({ face: '#231e19', disc: '#3b342d' });
});

const [a, b, c] = ['#111111', '#222222', '#333333'];

it.each([
  [{ seamStops: [a, b, c] }, [a, b, c]],
  [{ seamStops: [a], seam: b }, [b]],
  [{ seamStops: [a, b, c, a, b], seam: c }, [c]],
  [{ seamStops: [a, b, 'red', c] }, null],
  [{ seamStops: 'a', seam: 3 }, null],
])('reads the seam of %j', (tokens, stops) => {
  expect(body(tokens).seamStops).toEqual(stops);
});

it.each([
  [8, 8],
  [0, 1],
  [9, 1],
  [2.5, 1],
  ['3', 1],
])('reads a seam repeat of %j', (seamRepeat, expected) => {
  expect(body({ seamRepeat }).seamRepeat).toBe(expected);
});

it.each([
  [
    { fill: a, glyph: 'ion:leaf' },
    { fill: a, glyph: 'ion:leaf', ink: '#14100c' },
  ],
  [
    { fill: a, glyph: 'mci:bone', ink: b },
    { fill: a, glyph: 'mci:bone', ink: b },
  ],
  [{ fill: a, glyph: 'ion:' }, null],
  [{ fill: a, glyph: 'ion: leaf' }, null],
  [{ glyph: 'ion:leaf' }, null],
])('shows the sticker %j only if it is complete', (tokens, sticker) => {
  expect(deviceLookColors({ sticker: { tokens } }).sticker).toEqual(sticker);
});
