import 'i18next';
import type { TextKey } from './textKeys';

declare module 'i18next' {
  interface CustomTypeOptions {
    /** Whole keys, so that the compiler need not take the tree apart at every call. */
    resources: { translation: Record<TextKey, string> };
    keySeparator: false;
    nsSeparator: false;
    strictInterpolationChecks: false;
  }
}
