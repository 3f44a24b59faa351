import 'i18next';
import type { TextKey } from './textKeys';

declare module 'i18next' {
  interface CustomTypeOptions {
    /** A flat list of keys: with i18next's own nested types, the compiler is much slower. */
    resources: { translation: Record<TextKey, string> };
    keySeparator: false;
    nsSeparator: false;
    strictInterpolationChecks: false;
  }
}
