export { PouchSheet as default } from '../pouchSheet';
