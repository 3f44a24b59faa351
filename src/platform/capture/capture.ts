import type { Component } from 'react';
import type { HostInstance } from 'react-native';
import { captureRef, releaseCapture } from 'react-native-view-shot';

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

export const captureView: CaptureView = async (view, options) => {
  // The library's types still call every view a component.
  const target = view as unknown as Component;
  const uri = await captureRef(target, { ...options, format: 'jpg', result: 'tmpfile' });
  return { uri, release: () => releaseCapture(uri) };
};
