import { act, renderHook } from '@testing-library/react-native';
import { registerTouchLayer } from './openLayers';
import { type CameraView, useDeadDragDiag, useMapDeadPanDiag } from './touchDiag';
import { logWalk } from './walkLog';

jest.mock('./walkLog', () => ({ logWalk: jest.fn() }));
registerTouchLayer('activityLog', () => true);
registerTouchLayer('badges', () => false);

const touch = (pageY: number) => ({ nativeEvent: { pageX: 0, pageY } }) as never;
const logged = () => jest.mocked(logWalk).mock.calls.map(([, text]) => text);

beforeEach(() => {
  jest.mocked(logWalk).mockClear();
  jest.useFakeTimers();
});

// Scroll offset, content height, distance of the drag, whether the list scrolled, and the expected
// log line.
it.each([
  [100, 900, -30, false, 'дэд-драг: badges -30px offset=100 range=400 over=activityLog'],
  [100, 900, 30, true, null],
  [100, 900, 20, false, null],
  [0, 900, 30, false, null],
  [400, 900, -30, false, null],
  [0, 500, -30, false, null],
])(
  'checks a list at offset %d of %d that is dragged by %d',
  async (y, height, by, scrolls, line) => {
    const { result } = await renderHook(() => useDeadDragDiag('badges'));
    const list = result.current;
    const scroll = {
      nativeEvent: {
        contentOffset: { x: 0, y },
        contentSize: { width: 300, height },
        layoutMeasurement: { width: 300, height: 500 },
      },
    } as never;
    list.onScroll(scroll);
    list.onTouchStart(touch(200));
    list.onTouchMove(touch(200 + by));
    if (scrolls) list.onScroll(scroll);
    list.onTouchEnd();
    expect(logged()).toEqual(line ? [line] : []);
  },
);

const view: CameraView = { center: [37, 55], zoom: 15, bearing: 0, pitch: 0 };

async function pan({ answerMs = 10, movesLater = false, now = view, seq = 1 }) {
  const seqRef = { current: seq };
  let answer = view;
  const getCamera = () =>
    new Promise<CameraView>((resolve) => setTimeout(() => resolve(answer), answerMs));
  const { result } = await renderHook(() => useMapDeadPanDiag(seqRef, getCamera));
  result.current.onTouchStart(touch(100));
  await act(() => jest.advanceTimersByTimeAsync(300));
  result.current.onTouchMove(touch(140));
  result.current.onTouchEnd();
  answer = now;
  if (movesLater) seqRef.current++;
  await act(() => jest.advanceTimersByTimeAsync(2000));
  return logged();
}

it('logs a pan only if the camera did not move', async () => {
  registerTouchLayer('glossary', () => true);
  expect(await pan({})).toEqual(['дэд-драг: map 40px over=activityLog+glossary']);
  jest.mocked(logWalk).mockClear();
  expect(await pan({ answerMs: 200 })).toEqual([]);
  expect(await pan({ movesLater: true })).toEqual([]);
  expect(await pan({ now: { ...view, zoom: 15.1 } })).toEqual([]);
  expect(await pan({ seq: 0 })).toEqual([]);
});
