export { PosterSheet as default } from '../posterSheet';
