import type { Silhouette } from '@/contract/card';
import { assetAddress } from '@/platform/assets/assetAddress';

/** Images that ship with the app, so that cases need no server. */
const pictures = {
  triceratops: { file: require('@assets/onboarding/triceratops.png'), sizes: '600x268' },
  ichthyosaurus: { file: require('@assets/onboarding/ichthyosaurus.png'), sizes: '600x257' },
  smilodon: { file: require('@assets/onboarding/smilodon.png'), sizes: '600x366' },
};

export const figureOf = (
  creature: keyof typeof pictures,
  uuid: string,
  attribution: string | null = null,
): Silhouette => ({
  uuid,
  match: 'GENUS',
  matchedName: uuid,
  licenseCode: 'CC BY 4.0',
  licenseUrl: 'https://creativecommons.org/licenses/by/4.0/',
  requiresAttribution: attribution !== null,
  attribution,
  vectorUrl: null,
  files: {
    raster: [{ url: assetAddress(pictures[creature].file), sizes: pictures[creature].sizes }],
  },
});
