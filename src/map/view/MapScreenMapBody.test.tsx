import '@/platform/testing/androidPhone';

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Phone } from '@/api/testing/Phone';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { testPlace, testPoint, testReading } from '@/points/testPoint';
import { mapSource } from './drawOrder';
import { MapScreenMapBody } from './MapScreenMapBody';
import type { MapBodyProps } from './mapBodyProps';
import { regionAround } from './mapInputs';
import { resolveMapStyle } from './resolveMapStyle';

/** Called with the id of each source that renders or mounts. */
const mockRendered = jest.fn();
const mockMounted = jest.fn();
jest.mock('@maplibre/maplibre-react-native', () => {
  const library = jest.requireActual('@maplibre/maplibre-react-native');
  const { createElement, useEffect } = jest.requireActual('react');
  const GeoJSONSource = (props: { id: string }) => {
    mockRendered(props.id);
    useEffect(() => mockMounted(props.id), [props.id]);
    return createElement(library.GeoJSONSource, props);
  };
  return { ...library, GeoJSONSource };
});
jest.mock('expo-router', () => ({
  useFocusEffect: () => {},
  useIsFocused: () => true,
  useRouter: () => ({}),
}));
let finishImages = () => {};
const mockImage = new Promise((resolve) => {
  finishImages = () => resolve({ uri: 'data:image/png;base64,', scale: 3 });
});
jest.mock('@/platform/map/glyphImage', () => ({ glyphImage: () => mockImage }));
/** Signs wait for their icons for 1.5 seconds, which can pass too early on a busy machine. */
let mockEndWait = () => {};
jest.mock('@/foundation/useTimeout', () => ({
  useTimeout: (end: () => void, ms: number | null) => {
    if (ms === 1500) mockEndWait = end;
  },
}));

const props: MapBodyProps = {
  coords: testPlace,
  regionLike: regionAround(testPlace),
  mapStyle: resolveMapStyle('en'),
  scanZoneFeature: null,
  scanZoneMinZoom: 0,
  points: [
    testPoint('near', { north: 50, reading: testReading('NOT_STARTED') }),
    testPoint('area', { placement: 'TERRAIN', radiusMeters: 10 }),
  ],
  targetId: null,
  selectedId: null,
  selectedCoords: null,
  showRouteLine: false,
  onSelectPoint: () => {},
  playerHeadingDeg: null,
  hasPreciseFix: true,
  approxFixRadiusM: null,
  routeFixTrusted: true,
  adminScanRangeM: null,
};

test('signs wait for their icons, and a new position renders only the player', async () => {
  // The signs' pulses would render, too.
  useReduceMotion.setState(true, true);
  const { rerender } = await render(<MapScreenMapBody {...props} />, { wrapper: Phone });
  await fireEvent(await screen.findByTestId('map-view'), 'layout');
  await fireEvent(screen.getByTestId('map'), 'didFinishLoadingStyle');
  expect(mockRendered).toHaveBeenCalledWith(mapSource.player);
  // MapLibre Native may leave out icons that arrive after their signs.
  expect(mockRendered).not.toHaveBeenCalledWith(mapSource.points);
  await act(async () => mockEndWait());
  const signs = [mapSource.points, mapSource.signals];
  for (const id of signs) expect(mockMounted).toHaveBeenCalledWith(id);
  mockMounted.mockClear();
  await act(async () => finishImages());
  for (const id of signs) expect(mockMounted).toHaveBeenCalledWith(id);
  // The wait can end late on a busy phone. The icons must stay.
  mockMounted.mockClear();
  await act(async () => mockEndWait());
  expect(mockMounted).not.toHaveBeenCalled();

  mockRendered.mockClear();
  await rerender(<MapScreenMapBody {...props} coords={testPoint('', { north: 5 })} />);
  expect(new Set(mockRendered.mock.calls.flat())).toEqual(new Set([mapSource.player]));

  // An area keeps its sign until the map has really zoomed in.
  const zooming = { ...props, focusCamera: { ...testPlace, zoom: 20, token: '' } };
  await rerender(<MapScreenMapBody {...zooming} />);
  mockRendered.mockClear();
  await rerender(<MapScreenMapBody {...zooming} playerHeadingDeg={90} />);
  expect(mockRendered).not.toHaveBeenCalledWith(mapSource.points);
});
