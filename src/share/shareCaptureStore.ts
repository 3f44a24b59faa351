import { createPhoneStore } from '@/foundation/phoneStore';
import type { ShareCompositionProps } from './shareCompositionProps';

export type ShareCaptureJob = {
  id: number;
  props: ShareCompositionProps;
  /** Time between rendering and capture, so that images and fades can finish. */
  settleMs: number;
};

type Outcome = { uri: string } | { error: unknown };

/** The image to render. `ShareCaptureHost` captures it and calls `settleShareCapture`. */
export const useShareCaptureStore = createPhoneStore<{ job: ShareCaptureJob | null }>()(() => ({
  job: null,
}));

let lastId = 0;
const waiting = new Map<number, (outcome: Outcome) => void>();

/** Renders the image and returns the URI of its file. */
export function requestShareCapture(
  props: ShareCompositionProps,
  settleMs: number,
  timeoutMs: number,
): Promise<string> {
  lastId += 1;
  const id = lastId;
  return new Promise((resolve, reject) => {
    const timer = setTimeout(
      () => settleShareCapture(id, { error: new Error('share capture timeout') }),
      Math.max(0, timeoutMs),
    );
    waiting.set(id, (outcome) => {
      clearTimeout(timer);
      if ('uri' in outcome) resolve(outcome.uri);
      else reject(outcome.error);
    });
    useShareCaptureStore.setState({ job: { id, props, settleMs } });
  });
}

/** Only the first outcome of a job counts. */
export function settleShareCapture(id: number, outcome: Outcome): void {
  const settle = waiting.get(id);
  waiting.delete(id);
  if (useShareCaptureStore.getState().job?.id === id) useShareCaptureStore.setState({ job: null });
  settle?.(outcome);
}
