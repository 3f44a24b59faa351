import { createContext } from 'react';

/** Whether something lies over the whole map, so that nothing on it needs to move. */
export const MapCoveredContext = createContext(false);
