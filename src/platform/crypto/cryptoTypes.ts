/** Bytes from the phone's cryptographic random source. */
export type RandomBytes = (count: number) => Uint8Array;
