import {
  Camera,
  type CameraRef,
  Layer,
  type MapRef,
  Map as NativeMap,
  NetworkManager,
  TransformRequestManager,
  type ViewState,
} from '@maplibre/maplibre-react-native';
import { memo, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { network } from '../network/network';
import { slotOf } from './drawOrder';
import { MapCoveredContext } from './mapCovered';
import { type MapPresses, MapPressesContext, pressNearest } from './mapPresses';
import type { MapCanvasProps, MapHandle, MapLngLat, MapMove, MapStyle, MapView } from './mapTypes';

const unseen = { 'background-opacity': 0 };
const rewriteId = 'yoth-map-origin';

/**
 * The native side expects a regular expression and a replacement, so escape their special
 * characters.
 */
function useUrlRewrite(rewrite: MapCanvasProps['urlRewrite']): void {
  const from = rewrite?.from ?? '';
  const to = rewrite?.to ?? '';
  useLayoutEffect(() => {
    if (from === '') return;
    TransformRequestManager.addUrlTransform({
      id: rewriteId,
      find: from.replace(/[/\\^$*+?.()|[\]{}-]/g, '\\$&'),
      replace: to.replace(/[\\$]/g, '\\$&'),
    });
    return () => TransformRequestManager.removeUrlTransform(rewriteId);
  }, [from, to]);
}

/**
 * Lets the library request streets even if Android reports no connection. In the background, that
 * can be wrong, and the library would not ask again until the connection changes.
 */
function useOnlineMap(): void {
  useEffect(() => {
    NetworkManager.setConnected(true);
    return network.subscribe((online) => {
      if (!online) return;
      // The library repeats failed requests at once only if it was offline.
      NetworkManager.setConnected(false);
      NetworkManager.setConnected(true);
    });
  }, []);
}

/** Null for events that the library sends before it knows the view. */
function viewOf({ center, zoom, bearing, pitch, bounds }: Partial<ViewState>): MapView | null {
  if (!center || !bounds || zoom === undefined) return null;
  const [west, south, east, north] = bounds;
  // After a move with padding, the library's centre is not the centre of the view.
  const middle: MapLngLat = [(west + east) / 2, (south + north) / 2];
  return {
    center: pitch ? center : middle,
    zoom,
    bearing: bearing ?? 0,
    pitch: pitch ?? 0,
    bounds,
  };
}

async function orNull<Value>(ask: () => Promise<Value> | undefined): Promise<Value | null> {
  try {
    return (await ask()) ?? null;
  } catch {
    return null;
  }
}

function moveCamera(camera: CameraRef | null, move: MapMove): void {
  const { center, bounds, zoom, bearing, pitch, padding, durationMs, easing } = move;
  const rest = { zoom, bearing, pitch, padding, duration: durationMs, easing };
  const place = bounds ? { bounds } : center ? { center } : {};
  orNull(() => camera?.setStop({ ...rest, ...place }));
}

export function MapCanvas(props: MapCanvasProps) {
  const { ref, mapStyle, drawOrder, groundAnchor, initialView, minZoom, maxZoom } = props;
  const { onStyleLoading, onStyleLoaded, onViewChange, onViewSettled, children } = props;
  const map = useRef<MapRef>(null);
  const camera = useRef<CameraRef>(null);
  const [loadedStyle, setLoadedStyle] = useState<MapStyle | null>(null);
  const [presses] = useState((): MapPresses => new Map());
  const hasLoaded = useRef(false);
  useUrlRewrite(props.urlRewrite);
  useOnlineMap();

  // On Android, the library sends no event when it starts to load another style.
  const isLoaded = loadedStyle === mapStyle;
  const shownStyle = useRef(mapStyle);
  useEffect(() => {
    if (shownStyle.current === mapStyle) return;
    shownStyle.current = mapStyle;
    onStyleLoading?.();
  }, [mapStyle, onStyleLoading]);
  const tell = (listener: ((view: MapView) => void) | undefined, state: ViewState) => {
    const view = viewOf(state);
    if (view) listener?.(view);
  };

  useImperativeHandle(ref, (): MapHandle => {
    // While Android still creates the map, the library crashes the app instead of rejecting.
    const ask = <Value,>(question: (map: MapRef) => Promise<Value>) =>
      orNull(() => (hasLoaded.current && map.current ? question(map.current) : undefined));
    return {
      move: (move) => moveCamera(camera.current, move),
      project: (place) => ask((native) => native.project(place)),
      getView: async () => {
        const state = await ask((native) => native.getViewState());
        return state && viewOf(state);
      },
    };
  }, []);

  return (
    <NativeMap
      ref={map}
      testID="map"
      style={StyleSheet.absoluteFill}
      mapStyle={mapStyle}
      logo={false}
      compass={false}
      scaleBar={false}
      attribution={false}
      onDidFinishLoadingStyle={() => {
        hasLoaded.current = true;
        setLoadedStyle(mapStyle);
        onStyleLoaded?.();
      }}
      onPress={({ nativeEvent }) => {
        // Presses on markers bubble up to the map.
        if ('id' in nativeEvent) return;
        // `onPress` of the library's own sources reports only the topmost source within reach, even
        // if its sign is further away than another one.
        const { lngLat, point } = nativeEvent;
        void pressNearest(presses, lngLat, point, (box, layers) =>
          orNull(() => map.current?.queryRenderedFeatures(box, { layers })),
        );
      }}
      onRegionIsChanging={(event) => tell(onViewChange, event.nativeEvent)}
      onRegionDidChange={(event) => tell(onViewSettled, event.nativeEvent)}
    >
      <Camera ref={camera} initialViewState={initialView} minZoom={minZoom} maxZoom={maxZoom} />
      {isLoaded && <Slots drawOrder={drawOrder} groundAnchor={groundAnchor} />}
      {isLoaded && (
        <MapPressesContext value={presses}>
          <MapCoveredContext value={props.covered === true}>{children}</MapCoveredContext>
        </MapPressesContext>
      )}
    </NativeMap>
  );
}

type SlotsProps = Pick<MapCanvasProps, 'drawOrder' | 'groundAnchor'>;

const Slots = memo(function Slots({ drawOrder, groundAnchor }: SlotsProps) {
  return drawOrder.map(({ source, ground }) => (
    <Layer
      key={source}
      id={slotOf(source)}
      type="background"
      paint={unseen}
      beforeId={ground ? groundAnchor : undefined}
    />
  ));
});
