import type { FeatureCollection } from 'geojson';
import type { GeoJSONSource, LayerSpecification } from 'maplibre-gl';
import { type ComponentRef, useEffect, useRef } from 'react';
import { View } from 'react-native';
import {
  buildAreaBreathFeatureCollection,
  buildAreaSignFeatureCollection,
} from '@/map/view/areaSigns';
import { areaBreathLayer, areaLayers, sweepFill } from '@/map/view/groundPaint';
import { buildPoiWaveFeatureCollection } from '@/map/view/halos';
import { glyphPictures } from '@/map/view/mapImageNames';
import { breathingSigns, drawnAreaSigns, mapSigns, signCollection } from '@/map/view/mapSigns';
import { createPoiMapClusterIndex } from '@/map/view/pointClusters';
import { pointSweepFrame } from '@/map/view/pointSweep';
import { resolveMapStyle } from '@/map/view/resolveMapStyle';
import { signalLayers, signalRingLayer } from '@/map/view/signals/signalLayers';
import { signalRows } from '@/map/view/signals/signalPlan';
import { signalFrame, signalRings } from '@/map/view/signals/signalSign';
import { flagFilter, haloLayer, pointSignLayers } from '@/map/view/signLayers';
import { loadMapLibrary } from '@/platform/map/mapLibrary.web';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { FOLLOW_SPAN_M, zoomForScreenSpan } from '../../src/points/geo';
import { crowd, player, sweep } from './crowd';

type Moving = { data: (now: number) => FeatureCollection; layers: readonly MapLayerProps[] };

const signs = mapSigns(crowd, { targetId: null, goalPointIds: null, drawAsField: true });
const areas = drawnAreaSigns(signs, createPoiMapClusterIndex([]), 16);
const breathing = breathingSigns(signs);
const timing = { appearAt: null, phaseMs: 0, pulseFrom: 0, leaveAt: null };
const signals = signalRows(signs).map((row) => ({ ...row, ...timing }));
const plain = signCollection(signs.filter(({ props }) => props.sig === 0));

const still: Record<string, { data: FeatureCollection; layers: readonly MapLayerProps[] }> = {
  areas: { data: buildAreaSignFeatureCollection(areas), layers: areaLayers },
  points: {
    data: plain,
    layers: pointSignLayers('points', { fieldZoom: 0, flags: flagFilter(null) }),
  },
  signals: { data: signalFrame(signals, null), layers: signalLayers },
};
const moving: Record<string, Moving> = {
  sweep: {
    data: (now) => pointSweepFrame(sweep, player, now) as FeatureCollection,
    layers: [{ id: 'sweep', type: 'fill', paint: sweepFill }],
  },
  breath: {
    data: (now) => buildAreaBreathFeatureCollection(areas, now),
    layers: [areaBreathLayer],
  },
  halos: { data: (now) => buildPoiWaveFeatureCollection(breathing, now), layers: [haloLayer] },
  rings: { data: (now) => signalRings(signals, now), layers: [signalRingLayer] },
};

async function show(container: HTMLElement): Promise<void> {
  const library = await loadMapLibrary();
  const map = new library.Map({
    container,
    style: resolveMapStyle('en').mapStyle,
    center: [player.lng, player.lat],
    zoom: zoomForScreenSpan(player.lat, container.clientWidth, FOLLOW_SPAN_M.target),
    attributionControl: false,
  });
  map.on('load', () => {
    for (const { name, size } of glyphPictures) {
      map.addImage(name, { width: size, height: size, data: new Uint8Array(size * size * 4) });
    }
    const add = (id: string, data: FeatureCollection, layers: readonly MapLayerProps[]) => {
      map.addSource(id, { type: 'geojson', data });
      for (const layer of layers) map.addLayer({ ...layer, source: id } as LayerSpecification);
    };
    for (const [id, { data, layers }] of Object.entries(moving)) add(id, data(Date.now()), layers);
    for (const [id, { data, layers }] of Object.entries(still)) add(id, data, layers);
    const draw = () => {
      for (const [id, { data }] of Object.entries(moving)) {
        map.getSource<GeoJSONSource>(id)?.setData(data(Date.now()));
      }
      requestAnimationFrame(draw);
    };
    draw();
  });
}

/** The yardstick: the same sources and layers in MapLibre GL alone, all moving at every frame. */
export default function BareMap() {
  const container = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    show(container.current as never as HTMLElement);
  }, []);
  return <View ref={container} style={{ flex: 1 }} />;
}
