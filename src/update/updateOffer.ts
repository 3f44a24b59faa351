import { asObject } from '@/contract/asObject';
import type { PackageIdentity } from '@/platform/appPackage/appPackage';

type UpdateChannel = 'site' | 'play' | 'off';

/** The download site's description of the latest package. */
export type UpdateManifest = {
  app: string;
  version: string;
  build: number;
  versionCode: number;
  file: string;
  size: number;
  sha256: string;
};

export type UpdateOffer =
  { kind: 'none' } | { kind: 'offer'; manifest: UpdateManifest; apkUrl: string };

const UPDATE_APP_ID = 'yoth-kelva';

const versionPattern = /^[0-9A-Za-z.]+$/;
const filePattern = new RegExp(`^${UPDATE_APP_ID}-[0-9A-Za-z.]+-\\d+-arm64-v8a\\.apk$`);
const digestPattern = /^[0-9a-f]{64}$/;

export const parseUpdateChannel = (value: unknown): UpdateChannel =>
  value === 'site' || value === 'play' ? value : 'off';

export const isPositiveInt = (value: unknown): value is number =>
  Number.isSafeInteger(value) && (value as number) > 0;

const isText = (value: unknown, pattern: RegExp): value is string =>
  typeof value === 'string' && pattern.test(value);

/** Null if any required field is missing or invalid. Other fields are dropped. */
export function parseManifest(raw: unknown): UpdateManifest | null {
  const { app, version, build, versionCode, file, size, sha256 } = asObject(raw);
  if (app !== UPDATE_APP_ID || !isText(version, versionPattern)) return null;
  if (!isPositiveInt(build) || !isPositiveInt(versionCode)) return null;
  if (!isText(file, filePattern) || !isPositiveInt(size) || !isText(sha256, digestPattern)) {
    return null;
  }
  return { app, version, build, versionCode, file, size, sha256 };
}

/** The package has to be in the manifest's folder, and both are only loaded over https. */
export function resolveApkUrl(manifestUrl: string, file: string): string | null {
  try {
    const manifest = new URL(manifestUrl);
    const apk = new URL(file, manifestUrl);
    const folder = manifest.pathname.replace(/[^/]*$/, '');
    const isBeside = apk.host === manifest.host && apk.pathname.startsWith(folder);
    const isSafe = manifest.protocol === 'https:' && apk.protocol === 'https:';
    return isBeside && isSafe ? apk.href : null;
  } catch {
    return null;
  }
}

export const isNewerVersionCode = (candidate: number, installed: number): boolean =>
  Number.isSafeInteger(installed) && candidate > installed;

export function decideOffer(known: {
  channel: UpdateChannel;
  platform: string;
  manifestUrl: string;
  installedVersionCode: number;
  manifest: unknown;
}): UpdateOffer {
  const none = { kind: 'none' } as const;
  if (known.channel !== 'site' || known.platform !== 'android') return none;
  const manifest = parseManifest(known.manifest);
  if (!manifest || !isNewerVersionCode(manifest.versionCode, known.installedVersionCode)) {
    return none;
  }
  const apkUrl = resolveApkUrl(known.manifestUrl, manifest.file);
  return apkUrl === null ? none : { kind: 'offer', manifest, apkUrl };
}

/**
 * Size and digest only detect a damaged download: an attacker who can change the manifest can
 * change them too. Package name and signature cannot be forged.
 */
export const isOwnUpdate = (
  found: PackageIdentity | null,
  installed: { appId: string | null; versionCode: number },
  manifest: UpdateManifest,
): boolean =>
  found?.hasSameSigner === true &&
  found.appId === installed.appId &&
  found.versionCode === manifest.versionCode &&
  isNewerVersionCode(found.versionCode, installed.versionCode);

export function toPercent(fraction: number): number {
  if (!Number.isFinite(fraction)) return 0;
  return Math.min(100, Math.max(0, Math.round(fraction * 100)));
}
