import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { fadeTo } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { duration, radius, screenGutter, space } from '@/tokens/layout';
import { depth, lineHeight, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { type SignalTabFace, signalTabHeight } from './signalTabFace';

type Props = { face: SignalTabFace | null; fontScale: number };

/**
 * The tab that is currently visible. The sheet of the next point takes it over, so that the tab
 * does not flicker.
 */
let tabInView: { owner: object; face: SignalTabFace } | null = null;

/** A tab at the top of the point sheet that shows what a strong signal offers. */
export function StrongSignalTab({ face, fontScale }: Props) {
  const owner = useRef({}).current;
  const [takenOver] = useState(() => tabInView?.face ?? null);
  const opacity = useRef(new Animated.Value(takenOver ? 1 : 0)).current;
  const last = useRef(takenOver);
  const [gone, setGone] = useState(false);
  if (face) last.current = face;
  if (face && gone) setGone(false);

  useEffect(() => {
    if (face) tabInView = { owner, face };
    else if (tabInView?.owner === owner) tabInView = null;
  }, [face, owner]);
  useEffect(
    () => () => {
      if (tabInView?.owner === owner) tabInView = null;
    },
    [owner],
  );

  const shown = face !== null;
  useEffect(() => {
    const fade = fadeTo(opacity, shown ? 1 : 0, duration.fast);
    fade.start(({ finished }) => {
      if (finished && !shown) setGone(true);
    });
    return () => fade.stop();
  }, [shown, opacity]);

  const drawn = face ?? (gone ? null : last.current);
  if (!drawn) return null;
  const { title, promise, fill, ink, gift } = drawn;
  const height = signalTabHeight(fontScale);
  return (
    <Animated.View
      accessible
      aria-label={[title, promise].filter(Boolean).join('. ')}
      style={[
        styles.tab,
        { top: -height, height: height + sheets.signalTab.tuck, backgroundColor: fill, opacity },
      ]}
    >
      <View style={[styles.title, { height: lineHeight.subtitle * fontScale }]}>
        <Icon name={gift ? 'gift' : 'radio'} size={sheets.signalTab.icon} color={ink} />
        <FitText style={{ ...type.subtitle, color: ink }} slotStyle={styles.titleText}>
          {title}
        </FitText>
      </View>
      <Text style={{ ...type.body, color: ink }} numberOfLines={sheets.signalTab.promiseLines}>
        {promise}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tab: {
    position: 'absolute',
    left: screenGutter,
    right: screenGutter,
    gap: sheets.signalTab.gap,
    paddingHorizontal: sheets.signalTab.padX,
    paddingTop: sheets.signalTab.padY,
    borderTopLeftRadius: radius.lg,
    borderTopRightRadius: radius.lg,
    boxShadow: depth.sheet,
  },
  title: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  titleText: { flex: 1 },
});
