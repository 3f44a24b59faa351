export { WalksSheet as default } from '../walksSheet';
