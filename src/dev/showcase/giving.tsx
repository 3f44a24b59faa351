export { GivingSheet as default } from '../givingSheet';
