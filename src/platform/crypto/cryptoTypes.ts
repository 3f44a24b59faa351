/** Bytes from the phone's cryptographic random source. */
export type RandomBytes = (count: number) => Uint8Array;

/** The SHA-256 digest as 64 lower-case hexadecimal digits. */
export type Sha256Hex = (bytes: Uint8Array) => Promise<string>;
