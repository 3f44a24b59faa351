import { createHash } from 'node:crypto';

/** App updates for the phone in the browser: a valid one, and several kinds of invalid ones. */
export const packageKinds = [
  'good',
  'short',
  'changed',
  'endless',
  'older',
  'foreign',
  'forged',
] as const;
type PackageKind = (typeof packageKinds)[number];
export type OfferedPackage = { kind: PackageKind; versionCode: number };

const appId = process.env.ANDROID_PACKAGE?.trim() || 'com.yothkelva.scanner';
const goodBytes = 64 * 1024;
const endlessBytes = 64 * 1024 * 1024;

const fileOf = ({ versionCode }: OfferedPackage) => `yoth-kelva-2.0-${versionCode}-arm64-v8a.apk`;

/**
 * The content that the manifest describes. The first line replaces the metadata of a real Android
 * package.
 */
function promised({ kind, versionCode }: OfferedPackage): Buffer {
  const about = {
    appId: kind === 'foreign' ? 'com.example.other' : appId,
    versionCode: kind === 'older' ? 1 : versionCode,
    signer: kind === 'forged' ? 'somebody' : 'yoth-kelva',
  };
  return Buffer.from(`${JSON.stringify(about)}\n`.padEnd(goodBytes, '.'));
}

export function manifestOf(offered: OfferedPackage) {
  const content = promised(offered);
  return {
    app: 'yoth-kelva',
    version: '2.0',
    build: offered.versionCode,
    versionCode: offered.versionCode,
    file: fileOf(offered),
    size: content.length,
    sha256: createHash('sha256').update(content).digest('hex'),
  };
}

/** The content that is really downloaded, or null for another file name. */
export function packageNamed(file: string, offered: OfferedPackage): Buffer | null {
  if (file !== fileOf(offered)) return null;
  const content = promised(offered);
  if (offered.kind === 'short') return content.subarray(1);
  if (offered.kind === 'endless') return Buffer.concat([content], endlessBytes);
  if (offered.kind === 'changed') content.write('!', content.length - 1);
  return content;
}
