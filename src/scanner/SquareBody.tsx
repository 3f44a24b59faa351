import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { devicePreview } from '@/foundation/lookColors';
import { fadeTo } from '@/foundation/ui/motion';

type Paint = { face: string; rim: string };
type Shape = { ring: number; corner: number };

const paintStyle = ({ face, rim }: Paint, { ring, corner }: Shape) => [
  StyleSheet.absoluteFill,
  { backgroundColor: face, borderColor: rim, borderWidth: ring, borderRadius: corner },
];

/** The scanner's case and frame. A new look fades in over the previous one. */
export function SquareBody({ face, rim, ring, corner }: Paint & Shape) {
  const [paint, setPaint] = useState({ below: { face, rim }, above: { face, rim } });
  if (paint.above.face !== face || paint.above.rim !== rim) {
    setPaint({ below: paint.above, above: { face, rim } });
  }
  return (
    <>
      <View style={paintStyle(paint.below, { ring, corner })} />
      <FadingPaint key={`${face}${rim}`} paint={{ face, rim }} shape={{ ring, corner }} />
    </>
  );
}

function FadingPaint({ paint, shape }: { paint: Paint; shape: Shape }) {
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const fade = fadeTo(opacity, 1, devicePreview.swapMs);
    fade.start();
    return () => fade.stop();
  }, [opacity]);
  return <Animated.View style={[paintStyle(paint, shape), { opacity }]} />;
}
