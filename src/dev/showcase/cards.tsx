export { CardSheet as default } from '../cardSheet';
