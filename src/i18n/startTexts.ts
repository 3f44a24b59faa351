/** The words of the first screen. All others come in with `allTexts`, together with the game itself. */
export * as auth from './texts/auth';
export * as common from './texts/common';
export * as tabs from './texts/tabs';
