export { RootLayout as default } from '@/shell/RootLayout';

/** Adds the map below a screen that a link has opened, so that "back" leads there. */
export const unstable_settings = { anchor: '(tabs)' };
