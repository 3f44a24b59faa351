import { createContext } from 'react';

/** True while something covers the whole map, so that its animations can pause. */
export const MapCoveredContext = createContext(false);
