export { WardrobeSheet as default } from '../wardrobeSheet';
