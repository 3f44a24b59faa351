export { RootLayout as default } from '@/shell/RootLayout';

/** Back from a screen that a link has opened leads to the map. */
export const unstable_settings = { anchor: '(tabs)' };
