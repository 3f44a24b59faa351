import { useId } from 'react';

/** A unique id for a gradient. In a browser, all SVGs of the page share one id namespace. */
export const useSvgId = () => `g${useId().replace(/\W/g, '')}`;
