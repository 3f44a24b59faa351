export { ScreenSheet as default } from '../screenSheet';
