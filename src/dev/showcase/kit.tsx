export { KitSheet as default } from '../kitSheet';
