import type { Feature, FeatureCollection, Geometry, LineString, Point, Position } from 'geojson';

export const emptyFeatureCollection: FeatureCollection<never, never> = {
  type: 'FeatureCollection',
  features: [],
};

export const geoJsonFeature = <Shape extends Geometry, Properties>(
  geometry: Shape,
  properties: Properties,
): Feature<Shape, Properties> => ({ type: 'Feature', properties, geometry });

export function featureCollection<Shape extends Geometry, Properties>(
  geometry: Shape,
  properties: Properties,
): FeatureCollection<Shape, Properties> {
  return { type: 'FeatureCollection', features: [geoJsonFeature(geometry, properties)] };
}

export const geoJsonPoint = (lng: number, lat: number): Point => ({
  type: 'Point',
  coordinates: [lng, lat],
});

/** A feature collection with one line along the path, or an empty one without a path. */
export function lineFc(path: Position[] | null): FeatureCollection<LineString> {
  return path
    ? featureCollection({ type: 'LineString', coordinates: path }, {})
    : emptyFeatureCollection;
}
