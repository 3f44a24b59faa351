import { useEffect, useRef } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { share } from '@/tokens/share';
import { captureToCache } from './captureActions';
import {
  type ShareCaptureJob,
  settleShareCapture,
  useShareCaptureStore,
} from './shareCaptureStore';

/** Renders the image to share outside the visible screen. */
export function ShareCaptureHost() {
  const job = useShareCaptureStore((state) => state.job);
  if (!job) return null;
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.aside}>
      <CaptureRun key={job.id} {...job} />
    </View>
  );
}

function CaptureRun({ id, props, settleMs }: ShareCaptureJob) {
  const picture = useRef<HostInstance>(null);
  useEffect(() => {
    let current = true;
    const settle = (outcome: Parameters<typeof settleShareCapture>[1]) => {
      if (current) settleShareCapture(id, outcome);
    };
    const timer = setTimeout(() => {
      if (!picture.current) return settle({ error: new Error('nothing to capture') });
      captureToCache(picture.current).then(
        (uri) => settle({ uri }),
        (error: unknown) => settle({ error }),
      );
    }, settleMs);
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [id, settleMs]);
  // Load the poster's code only when it is needed, because this host is mounted at the start.
  const { ShareComposition } = require('./ShareComposition') as typeof import('./ShareComposition');
  return <ShareComposition {...props} ref={picture} />;
}

const { canvas } = share.poster;
/** Leaves space for the poster's shadow. */
const gap = 100;

const styles = StyleSheet.create({
  aside: {
    ...canvas,
    position: 'absolute',
    top: 0,
    left: -(canvas.width + gap),
    pointerEvents: 'none',
  },
});
