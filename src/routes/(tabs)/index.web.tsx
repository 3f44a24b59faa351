import { config } from '@/api/config';
import { MapScreen } from '@/map/MapScreen';
import { WebMapScreen } from '@/map/WebMapScreen';

/** A plain web build lists the points; the playable one shows the phone's own map. */
export default config.webMapTab === 'map' ? MapScreen : WebMapScreen;
