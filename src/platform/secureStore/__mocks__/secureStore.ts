/**
 * `jest.mock('@/platform/secureStore/secureStore')` replaces the secure store with a working one in
 * memory.
 */
export * from '../secureStore.web';
