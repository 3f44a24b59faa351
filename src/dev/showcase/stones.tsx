export { StoneSheet as default } from '../stoneSheet';
