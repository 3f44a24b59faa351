import { config } from '@/platform/config';
import type { MapScreen } from './MapScreen';

/** A plain web build lists the points; the playable one shows the phone's own map. */
export const MapTab: typeof MapScreen =
  config.webMapTab === 'map'
    ? require('./MapScreen').MapScreen
    : require('./WebMapScreen').WebMapScreen;
