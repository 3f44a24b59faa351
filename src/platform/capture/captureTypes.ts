import type { HostInstance } from 'react-native';

type CaptureOptions = {
  /** In pixels of the picture, whatever the screen's density. */
  width: number;
  height: number;
  /** 0 to 1. */
  quality: number;
};

/** A picture in a file of its own, until it is released. */
export type Captured = { uri: string; release(): void };

/** Draws a view to a JPEG, also one that stands beside the screen. */
export type CaptureView = (view: HostInstance, options: CaptureOptions) => Promise<Captured>;
