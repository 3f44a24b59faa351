export { ShareSheet as default } from '../shareSheet';
