import { config } from '@/platform/config';
import { MapScreen } from './MapScreen';
import { WebMapScreen } from './WebMapScreen';

/** A plain web build lists the points; the playable one shows the phone's own map. */
export const MapTab = config.webMapTab === 'map' ? MapScreen : WebMapScreen;
