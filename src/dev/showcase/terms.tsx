export { TermSheet as default } from '../termSheet';
