import type { HostInstance } from 'react-native';

type CaptureOptions = {
  /** In pixels of the image, independent of the screen's density. */
  width: number;
  height: number;
  /** 0 to 1. */
  quality: number;
};

/** An image in a temporary file. `release` deletes it. */
type Captured = { uri: string; release(): void };

/** Renders a view to a JPEG, even one outside the screen. */
export type CaptureView = (view: HostInstance, options: CaptureOptions) => Promise<Captured>;
