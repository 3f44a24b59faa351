/** Creates a store that is not reset when another player signs in. */
export { create as createPhoneStore } from 'zustand';
