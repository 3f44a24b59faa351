import { createContext } from 'react';

/** Called with 1 when a modal inside a tab opens, and with -1 when it closes. */
export const ModalCount = createContext<(by: 1 | -1) => void>(() => {});
/** False while a screen is open above the tabs. */
export const TabsInFront = createContext(true);
