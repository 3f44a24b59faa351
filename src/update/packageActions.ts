import { describeError, logWalk } from '@/foundation/walkLog';
import { appPackage, type PackageFile } from '@/platform/appPackage/appPackage';
import { isOwnUpdate, type UpdateManifest } from './updateOffer';

const MANIFEST_TIMEOUT_MS = 10_000;

/**
 * "identity": the package is complete, but it is not a newer version of this app, or has another
 * signature.
 */
type Flaw = 'size' | 'sha256' | 'identity';
type ApkVerifyResult = { ok: true } | { ok: false; reason: Flaw };
type Progress = {
  onDownload?: (fraction: number) => void;
  onVerify?: (fraction: number) => void;
};

export class UpdateIntegrityError extends Error {
  override name = 'UpdateIntegrityError';
  readonly reason: Flaw;

  constructor(reason: Flaw) {
    super(`The package failed its check: ${reason}`);
    this.reason = reason;
  }
}

/** The unvalidated manifest of the download site; null if it cannot be loaded. */
export async function fetchManifest(
  url: string,
  timeoutMs = MANIFEST_TIMEOUT_MS,
): Promise<unknown> {
  const patience = new AbortController();
  const timer = setTimeout(() => patience.abort(), timeoutMs);
  try {
    const answer = await appPackage.fetchFromSite(url, {
      headers: { 'Cache-Control': 'no-cache' },
      signal: patience.signal,
    });
    return answer.ok ? await answer.json() : null;
  } catch (error) {
    logWalk('update', `manifest not received: ${describeError(error)}`);
    return null;
  } finally {
    clearTimeout(timer);
  }
}

async function verifyApkFile(
  file: PackageFile,
  manifest: UpdateManifest,
  onProgress?: (fraction: number) => void,
): Promise<ApkVerifyResult> {
  if (file.size() !== manifest.size) return { ok: false, reason: 'size' };
  onProgress?.(0);
  if ((await file.sha256()) !== manifest.sha256) return { ok: false, reason: 'sha256' };
  onProgress?.(1);
  const isOwn = isOwnUpdate(await file.identity(), appPackage.installed(), manifest);
  return isOwn ? { ok: true } : { ok: false, reason: 'identity' };
}

/** Downloads the package unless it is already stored, and verifies it against the manifest. */
export async function prepareApk(
  apkUrl: string,
  manifest: UpdateManifest,
  { onDownload, onVerify }: Progress = {},
): Promise<PackageFile> {
  const file = appPackage.file(manifest.file);
  if (file.size() === manifest.size) {
    if ((await verifyApkFile(file, manifest, onVerify)).ok) {
      logWalk('update', `already in the cache and verified: ${file.name}`);
      return file;
    }
    file.delete();
  }

  const isWithinSize = await file.download(apkUrl, manifest.size, (bytes) =>
    onDownload?.(bytes / manifest.size),
  );
  const verified: ApkVerifyResult = isWithinSize
    ? await verifyApkFile(file, manifest, onVerify)
    : { ok: false, reason: 'size' };
  if (verified.ok) return file;
  file.delete();
  logWalk('update', `downloaded package discarded: ${verified.reason}`);
  throw new UpdateIntegrityError(verified.reason);
}

export async function openInstallPermissionSettings(): Promise<void> {
  try {
    await appPackage.openInstallSettings(true);
  } catch (error) {
    logWalk('update', `permission page did not open for this app: ${describeError(error)}`);
    await appPackage.openInstallSettings(false).catch(() => {});
  }
}
