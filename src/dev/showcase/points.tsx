export { PointSheet as default } from '../pointSheet';
