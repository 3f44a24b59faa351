export { SweepSheet as default } from '../sweepSheet';
