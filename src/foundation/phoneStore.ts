/** A store that belongs to the phone or to the moment: it stays as it is, whoever plays next. */
export { create as createPhoneStore } from 'zustand';
