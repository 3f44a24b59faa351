import { Animated, StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Press } from '@/foundation/ui/Press';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { duration, radius, screenGutter } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import type { CollectionTrackName } from './useTrack';

type Props = {
  tracks: readonly CollectionTrackName[];
  value: CollectionTrackName;
  onChange: (track: CollectionTrackName) => void;
  label: (track: CollectionTrackName) => string;
};

/** Selects the track of the album tab. All labels share the font size of the longest one. */
export function TrackSwitch({ tracks, value, onChange, label }: Props) {
  return (
    <View role="tablist" style={styles.bar}>
      <SharedFontSize>
        {tracks.map((track) => (
          <Segment
            key={track}
            label={label(track)}
            active={track === value}
            onPress={() => onChange(track)}
          />
        ))}
      </SharedFontSize>
    </View>
  );
}

type SegmentProps = { label: string; active: boolean; onPress: () => void };

function Segment({ label, active, onPress }: SegmentProps) {
  const opacity = useFadeOn(active, duration.fast);
  return (
    <Press
      role="tab"
      aria-selected={active}
      label={label}
      drawnHeight={height - 2 * pad}
      style={styles.segment}
      onPress={onPress}
    >
      <View style={styles.face}>
        <Animated.View style={[styles.plate, { opacity }]} />
        <FitText
          style={[styles.label, active && styles.activeLabel]}
          minScale={albumScreen.switch.labelMinScale}
        >
          {label}
        </FitText>
      </View>
    </Press>
  );
}

const { height, pad } = albumScreen.switch;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height,
    padding: pad,
    marginTop: albumScreen.rowGap,
    marginHorizontal: screenGutter,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  segment: { flex: 1 },
  face: { height: height - 2 * pad, justifyContent: 'center', paddingHorizontal: pad },
  plate: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceHigh,
  },
  label: { ...type.tag, color: colors.textMuted, textAlign: 'center' },
  activeLabel: { color: colors.text },
});
