import { config } from '@/platform/config';
import type { MapScreen } from './MapScreen';

/** A plain web build lists the points; the playable web build shows the same map as the phone. */
export const MapTab: typeof MapScreen =
  config.webMapTab === 'map'
    ? require('./MapScreen').MapScreen
    : require('./WebMapScreen').WebMapScreen;
