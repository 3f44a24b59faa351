type Size = { width: number; height: number };

const startOfImage = 0xd8;
const endOfImage = 0xd9;
const startOfScan = 0xda;
/** Markers 0xc0 to 0xcf begin a frame, which contains the size. These three do not. */
const notFrames = [0xc4, 0xc8, 0xcc];

/** The size of a JPEG in pixels, or null if the file is truncated or no JPEG. */
export function jpegSize(bytes: Uint8Array): Size | null {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  const markerAt = (at: number) => (bytes[at] === 0xff ? bytes[at + 1] : undefined);
  if (markerAt(0) !== startOfImage || markerAt(bytes.length - 2) !== endOfImage) return null;
  let size: Size | null = null;
  for (let at = 2; at + 9 <= bytes.length; at += 2 + view.getUint16(at + 2)) {
    const marker = markerAt(at);
    if (marker === undefined) return null;
    if (marker === startOfScan) return size;
    if (marker >= 0xc0 && marker <= 0xcf && !notFrames.includes(marker)) {
      size = { height: view.getUint16(at + 5), width: view.getUint16(at + 7) };
    }
  }
  return null;
}
