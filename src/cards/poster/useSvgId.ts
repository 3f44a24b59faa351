import { useId } from 'react';

/** A name for a gradient. A page has one space of names for all its drawings. */
export const useSvgId = () => `g${useId().replace(/\W/g, '')}`;
