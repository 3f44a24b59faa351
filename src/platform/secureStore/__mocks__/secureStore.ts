/** `jest.mock('@/platform/secureStore/secureStore')` gives tests a working store in memory. */
export * from '../secureStore.web';
