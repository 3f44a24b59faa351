/** What a measured width may lack of the true one. */
export const measureRounding = 0;
