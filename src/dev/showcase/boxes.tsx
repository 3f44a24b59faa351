export { BoxSheet as default } from '../boxSheet';
