export { MapScreen as MapTab } from './MapScreen';
