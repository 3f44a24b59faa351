import type { Map as LibraryMap, VectorTileSource } from 'maplibre-gl';
import { type ComponentRef, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MapCoveredContext } from './mapCovered';
import { loadMapLibrary, type MapLibrary } from './mapLibrary.web';
import { type MapPresses, MapPressesContext, pressNearest } from './mapPresses';
import { createMapStage, type MapStage, MapStageContext, projectOn } from './mapStage.web';
import type { MapBounds, MapCanvasProps, MapHandle, MapMove, MapView } from './mapTypes';
import { tryAgainMs } from './untilLoaded.web';

/**
 * The parts of the library's style sheet that the map needs. As on a phone, a marker handles
 * presses itself, and its children receive no touches.
 */
const css = `
.maplibregl-map { overflow: hidden; }
.maplibregl-canvas-container, .maplibregl-canvas { position: absolute; top: 0; left: 0; }
.maplibregl-canvas-container { right: 0; bottom: 0; touch-action: none; user-select: none; }
.maplibregl-canvas:focus { outline: none; }
.maplibregl-control-container { display: none; }
.map-marker { position: absolute; top: 0; left: 0; width: max-content; pointer-events: none; will-change: transform; }
.map-marker-pressed { pointer-events: auto; }
.map-marker-pressed * { pointer-events: none !important; }
`;

function addCss(): void {
  if (document.getElementById('map-css')) return;
  const sheet = document.createElement('style');
  sheet.id = 'map-css';
  sheet.textContent = css;
  document.head.append(sheet);
}

function viewOf(map: LibraryMap): MapView {
  const { lng, lat } = map.getCenter();
  return {
    center: [lng, lat],
    zoom: map.getZoom(),
    bearing: map.getBearing(),
    pitch: map.getPitch(),
    get bounds(): MapBounds {
      const bounds = map.getBounds();
      return [bounds.getWest(), bounds.getSouth(), bounds.getEast(), bounds.getNorth()];
    },
  };
}

/** The base map is usually visible by then. */
const firstLookMs = 1000;

const noPadding = { top: 0, right: 0, bottom: 0, left: 0 };

function moveCamera(map: LibraryMap, move: MapMove): void {
  const { center, bounds, zoom, padding = noPadding, durationMs, easing } = move;
  const bearing = move.bearing ?? map.getBearing();
  const pitch = move.pitch ?? map.getPitch();
  const fitted = bounds && map.cameraForBounds(bounds, { padding, bearing, pitch });
  const how = {
    duration: easing ? durationMs : 0,
    // Otherwise MapLibre skips animations if the system prefers reduced motion. The app has its own
    // setting.
    essential: true,
    bearing,
    pitch,
  };
  // MapLibre would keep a padding for later moves. An offset applies only to this one.
  const offset: [number, number] = [
    (padding.left - padding.right) / 2,
    (padding.top - padding.bottom) / 2,
  ];
  const where = fitted
    ? { center: fitted.center, zoom: fitted.zoom }
    : { ...(center && { center, offset }), ...(zoom !== undefined && { zoom }) };
  if (easing === 'fly') map.flyTo({ ...how, ...where });
  else map.easeTo({ ...how, ...where });
}

function createMap(library: MapLibrary, container: HTMLElement, props: MapCanvasProps) {
  const { mapStyle, initialView, minZoom, maxZoom, urlRewrite } = props;
  return new library.Map({
    container,
    style: mapStyle,
    center: initialView?.center,
    zoom: initialView?.zoom,
    minZoom,
    maxZoom,
    attributionControl: false,
    // The arrow keys move the simulated player.
    keyboard: false,
    validateStyle: false,
    transformRequest: (url) => ({
      url: urlRewrite ? url.replaceAll(urlRewrite.from, () => urlRewrite.to) : url,
    }),
  });
}

/** MapLibre in the browser gives up on tiles that failed to load. On a phone, it retries. */
function retryFailedTiles(map: LibraryMap): void {
  let retry: ReturnType<typeof setTimeout> | undefined;
  map.on('error', (event) => {
    const { sourceId } = event as typeof event & { sourceId?: string };
    if (!sourceId) return console.error(event.error);
    clearTimeout(retry);
    retry = setTimeout(() => {
      const source = map.getSource<VectorTileSource>(sourceId);
      if (source?.type === 'vector') source.setUrl(source.url);
    }, tryAgainMs);
  });
  map.on('remove', () => clearTimeout(retry));
}

export function MapCanvas(props: MapCanvasProps) {
  const { ref, mapStyle, children } = props;
  const container = useRef<ComponentRef<typeof View>>(null);
  const latest = useRef(props);
  latest.current = props;
  const map = useRef<LibraryMap | null>(null);
  const [stage, setStage] = useState<MapStage | null>(null);
  const [isUnsupported, setUnsupported] = useState(false);
  const stages = useRef(0);
  const [presses] = useState((): MapPresses => new Map());

  useEffect(() => {
    addCss();
    let gone = false;
    let firstLook: ReturnType<typeof setTimeout> | undefined;
    loadMapLibrary()
      .then((library) => {
        if (gone || !container.current) return;
        const made = createMap(library, container.current as never as HTMLElement, latest.current);
        map.current = made;
        retryFailedTiles(made);
        // Until its first `idle` event, MapLibre places all labels again in every frame, to show
        // them without a fade. Animated signs would delay that event forever.
        firstLook = setTimeout(() => made.fire('idle'), firstLookMs);
        made.on('style.load', () => {
          const { drawOrder, groundAnchor, onStyleLoaded } = latest.current;
          stages.current += 1;
          setStage(createMapStage(made, drawOrder, groundAnchor));
          onStyleLoaded?.();
        });
        made.on('click', ({ originalEvent, lngLat, point }) => {
          // `MapMarker` handles presses on markers.
          if (originalEvent.target !== made.getCanvas()) return;
          void pressNearest(presses, lngLat.toArray(), [point.x, point.y], async (box, layers) =>
            made.queryRenderedFeatures(box, { layers }),
          );
        });
        made.on('move', () => latest.current.onViewChange?.(viewOf(made)));
        made.on('moveend', () => latest.current.onViewSettled?.(viewOf(made)));
      })
      // MapLibre throws without WebGL. The buttons over the map wait for its style, so report one
      // anyway.
      .catch((error) => {
        console.warn('The map cannot be shown', error);
        if (gone) return;
        setUnsupported(true);
        latest.current.onStyleLoaded?.();
      });
    return () => {
      gone = true;
      clearTimeout(firstLook);
      map.current?.remove();
      map.current = null;
    };
  }, [presses]);

  const shownStyle = useRef(mapStyle);
  useEffect(() => {
    if (shownStyle.current === mapStyle) return;
    shownStyle.current = mapStyle;
    if (!map.current) return;
    setStage(null);
    latest.current.onStyleLoading?.();
    map.current.setStyle(mapStyle, { diff: false });
  }, [mapStyle]);

  useImperativeHandle(
    ref,
    (): MapHandle => ({
      move: (move) => {
        if (map.current) moveCamera(map.current, move);
      },
      project: async (place) => {
        if (!map.current) return null;
        const { x, y } = projectOn(map.current, place);
        return [x, y];
      },
      getView: async () => map.current && viewOf(map.current),
    }),
    [],
  );

  return (
    <View ref={container} style={StyleSheet.absoluteFill}>
      {isUnsupported && props.fallback}
      {stage && (
        // The key remounts all children for each new style, sources before their layers. In a
        // hidden tab, React may skip the render between two styles.
        <MapStageContext key={stages.current} value={stage}>
          <MapPressesContext value={presses}>
            <MapCoveredContext value={props.covered === true}>{children}</MapCoveredContext>
          </MapPressesContext>
        </MapStageContext>
      )}
    </View>
  );
}
