import '@/platform/testing/androidPhone';

import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Phone } from '@/api/testing/Phone';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { testPoint } from '@/points/testPoint';
import { mapSource } from './drawOrder';
import { MapScreenMapBody } from './MapScreenMapBody';
import { regionAround } from './mapInputs';
import { resolveMapStyle } from './resolveMapStyle';

jest.mock('expo-router', () => ({
  useFocusEffect: () => {},
  useIsFocused: () => true,
  useRouter: () => ({}),
}));
let finish = () => {};
const mockImage = new Promise((resolve) => {
  finish = () => resolve({ uri: 'data:image/png;base64,', scale: 3 });
});
jest.mock('@/platform/map/glyphImage', () => ({ glyphImage: () => mockImage }));

test('signs wait for their icons, which MapLibre Native may not add later', async () => {
  useReduceMotion.setState(true, true);
  const point = testPoint('a');
  await render(
    <MapScreenMapBody
      coords={point}
      regionLike={regionAround(point)}
      mapStyle={resolveMapStyle('en')}
      scanZoneFeature={null}
      scanZoneMinZoom={0}
      points={[point]}
      targetId={null}
      selectedId={null}
      selectedCoords={null}
      showRouteLine={false}
      onSelectPoint={() => {}}
      playerHeadingDeg={null}
      hasPreciseFix
      approxFixRadiusM={null}
      routeFixTrusted
      adminScanRangeM={null}
    />,
    { wrapper: Phone },
  );
  await fireEvent(await screen.findByTestId('map-view'), 'layout');
  await fireEvent(screen.getByTestId('map'), 'didFinishLoadingStyle');
  const isOnMap = (source: string) =>
    screen.container.queryAll(({ props }) => props.id === source).length > 0;
  expect([mapSource.player, mapSource.points].map(isOnMap)).toEqual([true, false]);
  await act(async () => finish());
  expect(isOnMap(mapSource.points)).toBe(true);
});
