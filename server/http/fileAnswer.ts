/** A response that is a file instead of JSON, such as an image or a map tile. */
export class FileAnswer {
  readonly type: string;
  readonly bytes: Uint8Array;
  readonly maxAgeS: number;

  constructor(type: string, bytes: Uint8Array, maxAgeS = 24 * 3600) {
    this.type = type;
    this.bytes = bytes;
    this.maxAgeS = maxAgeS;
  }
}
