import type { Map as LibraryMap } from 'maplibre-gl';
import { createMapStage } from './mapStage.web';

/** Orders layers like the library: before the named layer, or on top without one. */
function fakeMap(style: string[]) {
  const layers = [...style];
  const map = {
    layers,
    style: {
      addLayer: ({ id }: { id: string }, before?: string) => {
        layers.splice(before === undefined ? layers.length : layers.indexOf(before), 0, id);
      },
    },
    moveLayer: () => {},
    getLayer: (id: string) => (layers.includes(id) ? {} : undefined),
    removeLayer: (id: string) => void layers.splice(layers.indexOf(id), 1),
    getSource: () => undefined,
  };
  return map as typeof map & LibraryMap;
}

const order = [
  { source: 'zone', ground: true },
  { source: 'points' },
  { source: 'wave', ground: true },
];
const layer = (source: string, id: string) => ({ id, source, type: 'fill' as const });

describe('the layer order of the map', () => {
  it.each([
    ['anchor', ['roads', 'zone-1', 'zone-2', 'wave-1', 'anchor', 'labels', 'points-1']],
    [undefined, ['roads', 'anchor', 'labels', 'zone-1', 'zone-2', 'points-1', 'wave-1']],
  ])('stays correct when layers are added and removed, with the anchor %s', (anchor, expected) => {
    const map = fakeMap(['roads', 'anchor', 'labels']);
    const stage = createMapStage(map, order, anchor);
    stage.addLayer(layer('wave', 'wave-1'));
    stage.addLayer(layer('points', 'points-1'));
    stage.addLayer(layer('zone', 'zone-1'));
    stage.addLayer(layer('zone', 'zone-2'));
    expect(map.layers).toEqual(expected);

    stage.removeSource('wave');
    stage.removeLayer('zone-2');
    stage.addLayer(layer('zone', 'zone-2'));
    stage.addLayer(layer('wave', 'wave-1'));
    expect(map.layers).toEqual(expected);
  });
});
