/** Stands in the keys of albums that only cases know. */
export const DEV_REGION = 'DEV';
