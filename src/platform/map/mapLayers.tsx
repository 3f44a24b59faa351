import { MapLayer } from './MapLayer';
import type { MapLayerProps } from './mapTypes';

/** The layers of a source, lowest first. */
export const mapLayers = (layers: readonly MapLayerProps[]) =>
  layers.map((layer) => <MapLayer key={layer.id} {...layer} />);
