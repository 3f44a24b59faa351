export { HudSheet as default } from '../hudSheet';
