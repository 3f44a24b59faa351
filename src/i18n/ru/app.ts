/**
 * The app's tagline in Russian, a single line about walks with a scanner.
 */
export const app = {
  tagline: 'Прогулки с полевым сканером по слоям земли',
};
