import type { Component } from 'react';
import { captureRef, releaseCapture } from 'react-native-view-shot';
import type { CaptureView } from './captureTypes';

export const captureView: CaptureView = async (view, options) => {
  // The library's types still call every view a component.
  const target = view as unknown as Component;
  const uri = await captureRef(target, { ...options, format: 'jpg', result: 'tmpfile' });
  return { uri, release: () => releaseCapture(uri) };
};
