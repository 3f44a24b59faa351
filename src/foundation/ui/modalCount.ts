import { createContext } from 'react';

/** Called with 1 when a modal inside a tab opens, and with -1 when it closes. */
export const ModalCount = createContext<(by: 1 | -1) => void>(() => {});
/** False while Android hides the modals of the tabs, because a screen is open above them. */
export const TabsInFront = createContext(true);
