import {
  Camera,
  type CameraRef,
  Layer,
  type MapRef,
  Map as NativeMap,
  TransformRequestManager,
  type ViewState,
} from '@maplibre/maplibre-react-native';
import { useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { slotOf } from './drawOrder';
import { MapCoveredContext } from './mapCovered';
import type { MapCanvasProps, MapHandle, MapMove, MapView } from './mapTypes';

const unseen = { 'background-opacity': 0 };
const rewriteId = 'yoth-map-origin';

/** The native side takes a pattern and a replacement in which "$" and "\" have a meaning. */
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

const viewOf = ({ center, zoom, bearing, pitch, bounds }: ViewState): MapView => ({
  center,
  zoom,
  bearing,
  pitch,
  bounds,
});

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

/** The map view, over MapLibre Native. */
export function MapCanvas(props: MapCanvasProps) {
  const { ref, mapStyle, drawOrder, groundAnchor, initialView, minZoom, maxZoom } = props;
  const { onStyleLoading, onStyleLoaded, onViewChange, onViewSettled, children } = props;
  const map = useRef<MapRef>(null);
  const camera = useRef<CameraRef>(null);
  const [styleLoaded, setStyleLoaded] = useState(false);
  useUrlRewrite(props.urlRewrite);

  useImperativeHandle(
    ref,
    (): MapHandle => ({
      move: (move) => moveCamera(camera.current, move),
      project: (place) => orNull(() => map.current?.project(place)),
      getView: async () => {
        const state = await orNull(() => map.current?.getViewState());
        return state && viewOf(state);
      },
    }),
    [],
  );

  return (
    <NativeMap
      ref={map}
      style={StyleSheet.absoluteFill}
      mapStyle={mapStyle}
      logo={false}
      compass={false}
      scaleBar={false}
      attribution={false}
      onWillStartLoadingMap={() => {
        setStyleLoaded(false);
        onStyleLoading?.();
      }}
      onDidFinishLoadingStyle={() => {
        setStyleLoaded(true);
        onStyleLoaded?.();
      }}
      onRegionIsChanging={(event) => onViewChange?.(viewOf(event.nativeEvent))}
      onRegionDidChange={(event) => onViewSettled?.(viewOf(event.nativeEvent))}
    >
      <Camera ref={camera} initialViewState={initialView} minZoom={minZoom} maxZoom={maxZoom} />
      {styleLoaded &&
        drawOrder.map(({ source, ground }) => (
          <Layer
            key={source}
            id={slotOf(source)}
            type="background"
            paint={unseen}
            beforeId={ground ? groundAnchor : undefined}
          />
        ))}
      {styleLoaded && (
        <MapCoveredContext value={props.covered === true}>{children}</MapCoveredContext>
      )}
    </NativeMap>
  );
}
