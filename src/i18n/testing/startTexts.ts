export * from '../sections';
