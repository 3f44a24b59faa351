export { SweepPlay as default } from '../sweepPlay';
