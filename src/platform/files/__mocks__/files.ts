/** `jest.mock('@/platform/files/files')` replaces the file system with working files in memory. */
export * from '../files.web';
