import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { useFadingContent } from '@/foundation/ui/useFadingContent';
import { duration, radius, screenGutter, space } from '@/tokens/layout';
import { depth, lineHeight, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';
import { type SignalTabFace, signalTabHeight } from './signalTabFace';

type Props = { face: SignalTabFace | null; fontScale: number };

/**
 * The face of the visible tab. The sheet of the next point starts with it, so that the tab does not
 * flicker.
 */
let inView: SignalTabFace | null = null;

/** A tab at the top of the point sheet that shows what a strong signal offers. */
export function StrongSignalTab({ face, fontScale }: Props) {
  const { shown, opacity } = useFadingContent(face, duration.fast, inView);
  useEffect(() => {
    inView = face;
    return () => {
      inView = null;
    };
  }, [face]);
  if (!shown) return null;
  const { title, promise, fill, ink, gift } = shown;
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
      <FitWrapText style={{ ...type.body, color: ink }} lines={sheets.signalTab.promiseLines}>
        {promise}
      </FitWrapText>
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
