/** The texts of the first screen. `allTexts` loads all others together with the game. */
export * as auth from './texts/auth';
export * as common from './texts/common';
export * as tabs from './texts/tabs';
