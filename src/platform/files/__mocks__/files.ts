/** `jest.mock('@/platform/files/files')` gives tests working files that live in memory. */
export * from '../files.web';
