import { record } from '../phone/phoneState.web';
import type { AppPackage, PackageFile } from './appPackageTypes';

/** Downloaded packages, for as long as the page is open. */
const files = new Map<string, Uint8Array>();

async function download(
  url: string,
  onProgress: (written: number, total: number) => void,
): Promise<Uint8Array> {
  const answer = await fetch(url);
  if (!answer.ok || !answer.body) throw new Error(`The download answered ${answer.status}`);
  const total = Number(answer.headers.get('content-length') ?? 0);
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let written = 0;
  const reader = answer.body.getReader();
  for (let next = await reader.read(); !next.done; next = await reader.read()) {
    parts.push(next.value);
    written += next.value.length;
    onProgress(written, total);
  }
  return new Uint8Array(await new Blob(parts).arrayBuffer());
}

export const appPackage: AppPackage = {
  file: (name): PackageFile => ({
    name,
    exists: () => files.has(name),
    size: () => files.get(name)?.length ?? 0,
    delete: () => void files.delete(name),
    chunks: async function* (bytes) {
      const content = files.get(name) ?? new Uint8Array();
      for (let at = 0; at < content.length; at += bytes) yield content.subarray(at, at + bytes);
    },
    download: async (url, onProgress) => {
      files.delete(name);
      files.set(name, await download(url, onProgress));
    },
  }),
  openInstaller: async ({ name }) => record('opened', { url: `installer:${name}` }),
  openInstallPermission: async (page) => record('opened', { url: `settings:install-${page}` }),
};
