export { WorldSheet as default } from '../worldSheet';
