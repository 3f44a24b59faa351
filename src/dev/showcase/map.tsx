export { MapSheet as default } from '../mapSheet';
