export { ProfileSheet as default } from '../profileSheet';
