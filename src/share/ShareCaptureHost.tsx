import { useRef } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import { useTimeout } from '@/foundation/useTimeout';
import { share } from '@/tokens/share';
import { captureToCache } from './captureActions';
import { ShareComposition } from './ShareComposition';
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
    <View aria-hidden style={styles.aside}>
      <CaptureRun key={job.id} {...job} />
    </View>
  );
}

function CaptureRun({ id, props, settleMs }: ShareCaptureJob) {
  const picture = useRef<HostInstance>(null);
  useTimeout(() => {
    if (!picture.current) return settleShareCapture(id, { error: new Error('nothing to capture') });
    captureToCache(picture.current).then(
      (uri) => settleShareCapture(id, { uri }),
      (error: unknown) => settleShareCapture(id, { error }),
    );
  }, settleMs);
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
