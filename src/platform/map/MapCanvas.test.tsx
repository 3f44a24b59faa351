import '../testing/androidPhone';

import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { Feature, FeatureCollection } from 'geojson';
import { createRef, type ReactNode } from 'react';
import { NativeModules, View } from 'react-native';
import { network } from '../network/network';
import { mapText } from '../testing/androidPhone';
import { MapCanvas } from './MapCanvas';
import { MapMarker } from './MapMarker';
import { MapSource } from './MapSource';
import type { MapHandle, MapSourceHandle } from './mapTypes';

// The test renderer has no view tags.
Object.defineProperty(require('react-native'), 'findNodeHandle', { value: () => 1 });

const mapStyle = { version: 8 as const, sources: {}, layers: [] };
const collectionOf = (...features: Feature[]): FeatureCollection => ({
  type: 'FeatureCollection',
  features,
});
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

async function renderMap(children: ReactNode): Promise<void> {
  await render(
    <MapCanvas mapStyle={mapStyle} drawOrder={[]}>
      {children}
    </MapCanvas>,
  );
  await fireEvent(await screen.findByTestId('map-view'), 'layout');
  await fireEvent(screen.getByTestId('map'), 'didFinishLoadingStyle');
}

test.each([
  ['the sign nearest to the finger, not the topmost one', ['field', 'near', 'far'], 0, 'near'],
  ['the nearest sign across the 180th meridian', ['near', 'beyond'], 179.9999, 'beyond'],
  ['an area where there is no sign', ['field'], 0, 'field'],
])('a press goes to %s', async (_, under, lng, expected) => {
  const features: Record<string, Feature> = {
    field,
    near: sign('near', 0),
    far: sign('far', 0.001),
    beyond: sign('beyond', -179.9999),
  };
  NativeModules.MLRNMapViewModule.queryRenderedFeaturesWithBounds = async (
    _map: number,
    _box: object,
    [layer = '']: string[],
  ) => (under.includes(layer) ? [features[layer]] : []);
  const onPress = jest.fn();
  await renderMap(
    Object.keys(features).map((id) => (
      <MapSource
        key={id}
        id={`source-${id}`}
        data={collectionOf()}
        onPress={({ properties }) => onPress(properties?.id)}
        layers={[{ id, type: 'circle' }]}
      />
    )),
  );
  await fireEvent(screen.getByTestId('map'), 'press', {
    nativeEvent: { lngLat: [lng, 0], point: [9, 9] },
  });
  await waitFor(() => expect(onPress.mock.calls).toEqual([[expected]]));
});

test('does not resend the data of other sources', async () => {
  const handles = ['a', 'b', 'c'].map((id) => ({ id, ref: createRef<MapSourceHandle>() }));
  await renderMap(
    handles.map(({ id, ref }) => (
      <MapSource key={id} id={id} ref={ref} data={collectionOf()} layers={[]} />
    )),
  );
  const next = collectionOf(sign('next', 0));
  const before = mapText.characters;
  for (const { ref } of handles) await act(async () => ref.current?.setData(next));
  expect(mapText.characters - before).toBe(handles.length * JSON.stringify(next).length);
});

test('asks Android for the view only once the map exists', async () => {
  const getViewState = jest.fn(async () => ({}));
  NativeModules.MLRNMapViewModule.getViewState = getViewState;
  const map = createRef<MapHandle>();
  await render(<MapCanvas ref={map} mapStyle={mapStyle} drawOrder={[]} />);
  await fireEvent(await screen.findByTestId('map-view'), 'layout');
  await map.current?.getView();
  expect(getViewState).not.toHaveBeenCalled();
  await fireEvent(screen.getByTestId('map'), 'didFinishLoadingStyle');
  await map.current?.getView();
  expect(getViewState).toHaveBeenCalledTimes(1);
});

test('keeps requesting streets whatever Android reports in the background, and retries when the network is back', async () => {
  const setConnected = jest.fn();
  NativeModules.MLRNNetworkModule.setConnected = setConnected;
  const subscribe = jest.spyOn(network, 'subscribe');
  await renderMap(null);
  const [change] = subscribe.mock.lastCall ?? [];
  change?.(false);
  expect(setConnected.mock.calls).toEqual([[true]]);
  change?.(true);
  expect(setConnected.mock.calls).toEqual([[true], [false], [true]]);
});

test('a marker handles its own presses', async () => {
  const onPress = jest.fn();
  await renderMap(
    <MapMarker id="chip" place={[0, 0]} onPress={onPress}>
      <View />
    </MapMarker>,
  );
  const [marker] = screen.container.queryAll(({ props }) => props.id === 'chip');
  await fireEvent(marker!, 'press', { nativeEvent: { id: 'chip', lngLat: [0, 0], point: [9, 9] } });
  expect(onPress).toHaveBeenCalledTimes(1);
});
