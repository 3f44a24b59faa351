/**
 * Holds the one-line description of the app.
 */
export const app = {
  tagline: 'Walks with a field scanner through the layers of the earth',
};
