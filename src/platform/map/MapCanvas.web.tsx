import type { Map as LibraryMap } from 'maplibre-gl';
import { type ComponentRef, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MapCoveredContext } from './mapCovered';
import { loadMapLibrary, type MapLibrary } from './mapLibrary.web';
import { createMapStage, type MapStage, MapStageContext, projectOn } from './mapStage.web';
import type { MapBounds, MapCanvasProps, MapHandle, MapMove, MapView } from './mapTypes';

/**
 * All that the map needs of the library's own style sheet. As on a phone, a marker takes its presses itself, and
 * nothing inside it gets a touch.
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

/** By then the ground is usually there. */
const firstLookMs = 1000;

const noPadding = { top: 0, right: 0, bottom: 0, left: 0 };

function moveCamera(map: LibraryMap, move: MapMove): void {
  const { center, bounds, zoom, padding = noPadding, durationMs, easing } = move;
  const bearing = move.bearing ?? map.getBearing();
  const pitch = move.pitch ?? map.getPitch();
  const fitted = bounds && map.cameraForBounds(bounds, { padding, bearing, pitch });
  const how = {
    duration: easing ? durationMs : 0,
    // The player's wish for less motion reaches the map through the app.
    essential: true,
    bearing,
    pitch,
  };
  // The library would keep a padding for later moves; an offset serves this one alone.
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
    // The arrow keys walk.
    keyboard: false,
    validateStyle: false,
    transformRequest: (url) => ({
      url: urlRewrite ? url.replaceAll(urlRewrite.from, () => urlRewrite.to) : url,
    }),
  });
}

/** The map view, over MapLibre GL. */
export function MapCanvas(props: MapCanvasProps) {
  const { ref, mapStyle, children } = props;
  const container = useRef<ComponentRef<typeof View>>(null);
  const latest = useRef(props);
  latest.current = props;
  const map = useRef<LibraryMap | null>(null);
  const [stage, setStage] = useState<MapStage | null>(null);
  const [isUnsupported, setUnsupported] = useState(false);
  const shownStage = useRef(stage);
  shownStage.current = stage;
  const stages = useRef(0);

  useEffect(() => {
    addCss();
    let gone = false;
    let firstLook: ReturnType<typeof setTimeout> | undefined;
    loadMapLibrary()
      .then((library) => {
        if (gone || !container.current) return;
        const made = createMap(library, container.current as never as HTMLElement, latest.current);
        map.current = made;
        // Until it has been idle once, the map places all names anew with every frame, so that they need
        // not fade in; but signs that move from the start never leave it idle.
        firstLook = setTimeout(() => made.fire('idle'), firstLookMs);
        made.on('style.load', () => {
          const { drawOrder, groundAnchor, onStyleLoaded } = latest.current;
          stages.current += 1;
          setStage(createMapStage(made, drawOrder, groundAnchor));
          onStyleLoaded?.();
        });
        made.on('click', (event) => shownStage.current?.press(event));
        made.on('move', () => latest.current.onViewChange?.(viewOf(made)));
        made.on('moveend', () => latest.current.onViewSettled?.(viewOf(made)));
      })
      // MapLibre throws without WebGL. The buttons over the map wait for its style, so report one anyway.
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
  }, []);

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
        // Behind another tab the map may be drawn only once between two styles: what was in the old
        // one must still be built anew, sources before their layers.
        <MapStageContext key={stages.current} value={stage}>
          <MapCoveredContext value={props.covered === true}>{children}</MapCoveredContext>
        </MapStageContext>
      )}
    </View>
  );
}
