/** A base64 JPEG that has only headers of this size and filler bytes. */
export function jpeg(width = 1080, height = 1350, bytes = 100): string {
  const size = [height >> 8, height & 255, width >> 8, width & 255];
  const frame = [0xff, 0xc0, 0, 11, 8, ...size, 1, 1, 17, 0];
  const scan = [0xff, 0xda, 0, 8, 1, 1, 0, 0, 63, 0];
  const all = [[0xff, 0xd8], frame, scan, Array(bytes).fill(7), [0xff, 0xd9]].flat();
  return Buffer.from(all).toString('base64');
}
