export { FirstDaysSheet as default } from '../firstDaysSheet';
