import '../testing/androidPhone';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { Feature } from 'geojson';
import { NativeModules, View } from 'react-native';
import { MapCanvas } from './MapCanvas';
import { MapLayer } from './MapLayer';
import { MapMarker } from './MapMarker';
import { MapSource } from './MapSource';

// Views have no numbers here.
Object.defineProperty(require('react-native'), 'findNodeHandle', { value: () => 1 });

const mapStyle = { version: 8 as const, sources: {}, layers: [] };
const sign = (id: string, lng: number): Feature => ({
  type: 'Feature',
  properties: { id },
  geometry: { type: 'Point', coordinates: [lng, 0] },
});
const field: Feature = {
  type: 'Feature',
  properties: { id: 'field' },
  geometry: { type: 'LineString', coordinates: [] },
};

test.each([
  [
    'the sign under the finger, not the one above it that is further away',
    ['field', 'near', 'far'],
    'near',
  ],
  ['an area where there is no sign', ['field'], 'field'],
])('a press takes %s', async (_, under, expected) => {
  const features: Record<string, Feature> = {
    field,
    near: sign('near', 0),
    far: sign('far', 0.001),
  };
  NativeModules.MLRNMapViewModule.queryRenderedFeaturesWithBounds = async (
    _map: number,
    _box: object,
    [layer = '']: string[],
  ) => (under.includes(layer) ? [features[layer]] : []);
  const onPress = jest.fn();
  await render(
    <MapCanvas mapStyle={mapStyle} drawOrder={[]}>
      {Object.keys(features).map((id) => (
        <MapSource
          key={id}
          id={`source-${id}`}
          data={{ type: 'FeatureCollection', features: [] }}
          onPress={({ properties }) => onPress(properties?.id)}
        >
          <MapLayer id={id} type="circle" />
        </MapSource>
      ))}
    </MapCanvas>,
  );
  await fireEvent(await screen.findByTestId('map-view'), 'layout');
  await fireEvent(screen.getByTestId('map'), 'didFinishLoadingStyle');
  await fireEvent(screen.getByTestId('map'), 'press', {
    nativeEvent: { lngLat: [0, 0], point: [9, 9] },
  });
  await waitFor(() => expect(onPress.mock.calls).toEqual([[expected]]));
});

test('a view on the map takes its own presses', async () => {
  const onPress = jest.fn();
  await render(
    <MapCanvas mapStyle={mapStyle} drawOrder={[]}>
      <MapMarker id="chip" place={[0, 0]} onPress={onPress}>
        <View testID="inside" />
      </MapMarker>
    </MapCanvas>,
  );
  await fireEvent(await screen.findByTestId('map-view'), 'layout');
  await fireEvent(screen.getByTestId('map'), 'didFinishLoadingStyle');
  const [marker] = screen.container.queryAll(({ props }) => props.id === 'chip');
  await fireEvent(marker!, 'press', { nativeEvent: { id: 'chip', lngLat: [0, 0], point: [9, 9] } });
  expect(onPress).toHaveBeenCalledTimes(1);
});
