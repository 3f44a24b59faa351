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
import { pointSweepFrame } from '@/map/view/pointSweep';
import { resolveMapStyle } from '@/map/view/resolveMapStyle';
import { signalLayers, signalRingLayers } from '@/map/view/signals/signalLayers';
import { signalRows } from '@/map/view/signals/signalPlan';
import { signalFrame, signalRings } from '@/map/view/signals/signalSign';
import { flagFilter, haloLayers, pointSignLayers } from '@/map/view/signLayers';
import { glyphImage } from '@/platform/map/glyphImage';
import { loadMapLibrary } from '@/platform/map/mapLibrary.web';
import type { MapImage, MapLayerProps } from '@/platform/map/mapTypes';
import { movingMaxZoom } from '@/platform/map/movingSource';
import { FOLLOW_SPAN_M, zoomForScreenSpan } from '../../src/points/geo';
import { crowd, player, sweep } from './crowd';

type DrawnGlyph = Exclude<MapImage, number>;
type Moving = {
  data: (now: number) => FeatureCollection;
  layers: readonly MapLayerProps[];
  /** An animation so slow that it needs an update only every few frames, as on the game's map. */
  calm?: true;
};
const calmEvery = 4;

const signs = mapSigns(crowd, { targetId: null, goalPointIds: null, drawAsField: true });
const areas = drawnAreaSigns(signs);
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
    calm: true,
  },
  halos: {
    data: (now) => buildPoiWaveFeatureCollection(breathing, now),
    layers: haloLayers,
    calm: true,
  },
  rings: { data: (now) => signalRings(signals, now), layers: signalRingLayers },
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
  map.on('load', async () => {
    for (const [name, ...glyph] of glyphPictures) {
      const { uri, scale } = (await glyphImage(...glyph)) as DrawnGlyph;
      const picture = await createImageBitmap(await (await fetch(uri)).blob());
      map.addImage(name, picture, { pixelRatio: scale });
    }
    const add = (
      id: string,
      data: FeatureCollection,
      layers: readonly MapLayerProps[],
      how = {},
    ) => {
      map.addSource(id, { type: 'geojson', data, ...how });
      for (const layer of layers) map.addLayer({ ...layer, source: id } as LayerSpecification);
    };
    for (const [id, { data, layers }] of Object.entries(moving)) {
      add(id, data(Date.now()), layers, { maxzoom: movingMaxZoom });
    }
    for (const [id, { data, layers }] of Object.entries(still)) add(id, data, layers);
    let frame = 0;
    const draw = () => {
      frame += 1;
      for (const [id, { data, calm }] of Object.entries(moving)) {
        if (calm && frame % calmEvery > 0) continue;
        map.getSource<GeoJSONSource>(id)?.setData(data(Date.now()));
      }
      requestAnimationFrame(draw);
    };
    draw();
  });
}

/** The baseline: the same data, layers and animations in plain MapLibre GL. */
export default function BareMap() {
  const container = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    show(container.current as never as HTMLElement);
  }, []);
  return <View ref={container} style={{ flex: 1 }} />;
}
