import { useEffect, useState } from 'react';
import { Animated, type HostInstance } from 'react-native';
import { autoDismissAfter } from '@/foundation/autoDismissAfter';
import { monotonicNow } from '@/platform/clock/clock';
import { duration } from '@/tokens/layout';
import type { ScrollHead } from './autoScrollContext';
import { animateTo } from './motion';
import { clearOfEdge } from './scrollEdge';

/** Reading time for the last text before scrolling back. */
const lastReadMs = 2500;
/** Phones report a scroll step one or two frames later. */
const reportMs = 100;

type Scroll = {
  moveTo: (y: number) => void;
  /** Returns the position of a view in the content, or null if it is unmounted. */
  placeOf: (view: HostInstance | null) => Promise<{ y: number; height: number } | null>;
};

/** Scrolls to each part as it is revealed, until the player scrolls. */
export function useAutoScrollPosition(scroll: Scroll) {
  const [autoScroll] = useState(() => createAutoScroll(scroll));
  useEffect(() => autoScroll.end, [autoScroll]);
  return autoScroll;
}

function createAutoScroll({ moveTo, placeOf }: Scroll) {
  const sizes = { view: 0, content: 0 };
  let head: ScrollHead = { roomPx: 0, endPx: 0 };
  let headReadAt = 0;
  let offset = 0;
  let glidedAt = Number.NEGATIVE_INFINITY;
  /** The scroll offset to return to at the end. */
  let rest = 0;
  let isTouched = false;
  let isTaken = false;

  const waiting = new Set<ReturnType<typeof setTimeout>>();
  const after = (ms: number, act: () => void): void => {
    const timer = setTimeout(() => {
      waiting.delete(timer);
      act();
    }, ms);
    waiting.add(timer);
  };

  const glide = glideBy((y) => {
    offset = y;
    glidedAt = monotonicNow();
    moveTo(y);
  });

  const goBack = () => {
    // Don't scroll back further than needed to show the whole header.
    const end = Math.max(rest, head.roomPx);
    if (!isTaken && !isTouched && offset > end) glide.run(offset, end, duration.slow);
  };
  let stopReading: (() => void) | null = null;
  /** With a screen reader on, it does not scroll back: the text could still be being read aloud. */
  const restAfter = (ms: number) => {
    stopReading?.();
    stopReading = autoDismissAfter(ms, goBack, { offer: true });
  };

  const show = async (view: HostInstance | null, ms: number, passing: boolean): Promise<void> => {
    const place = await placeOf(view);
    if (!place || isTaken || sizes.view === 0) return;
    const bottom = place.y + place.height;
    const least = bottom - sizes.view;
    const most = least + clearOfEdge(sizes.content - bottom);
    const wanted = passing ? most : Math.min(most, Math.max(least, head.endPx));
    const target = Math.min(wanted, place.y, sizes.content - sizes.view);
    const headMs = target > head.roomPx ? headReadAt - monotonicNow() : 0;
    if (headMs > 0) return after(headMs, () => show(view, ms, passing));
    if (!passing) rest = Math.max(rest, target);
    if (target > offset) glide.run(offset, target, ms);
    restAfter(ms + lastReadMs);
  };

  return {
    show,
    readHead: (next: ScrollHead, ms: number): void => {
      head = next;
      headReadAt = monotonicNow() + ms;
    },
    headPx: (): number => head.endPx,
    resize: (change: Partial<typeof sizes>): void => void Object.assign(sizes, change),
    scrolled: (y: number): void => {
      // Reports of its own steps are late: `offset` is already newer.
      if (monotonicNow() - glidedAt < reportMs) return;
      if (isTouched && Math.abs(y - offset) > 1) isTaken = true;
      offset = y;
    },
    touch: (): void => {
      isTouched = true;
      headReadAt = 0;
      glide.stop();
    },
    letGo: (): void => {
      isTouched = false;
      restAfter(lastReadMs);
    },
    /** Stops automatic scrolling for good, because the player has scrolled. */
    take: (): void => {
      isTouched = false;
      isTaken = true;
      glide.stop();
    },
    end: (): void => {
      glide.stop();
      stopReading?.();
      for (const timer of waiting) clearTimeout(timer);
    },
  };
}

/** Runs one scroll animation at a time. A new one starts from the current offset. */
function glideBy(moveTo: (y: number) => void) {
  const value = new Animated.Value(0);
  value.addListener(({ value: y }) => moveTo(y));
  let aim = 0;
  return {
    run: (from: number, to: number, ms: number) => {
      // The running animation already scrolls further.
      if (to > from && to <= aim) return;
      aim = to;
      value.setValue(from);
      animateTo(value, { delay: 0, dur: ms }, { toValue: to, native: false }).start(() => {
        if (aim === to) aim = 0;
      });
    },
    stop: () => value.stopAnimation(),
  };
}
