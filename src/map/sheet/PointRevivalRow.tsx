import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import type { PointRefresh } from '@/contract/mapPoints';
import { clamp01 } from '@/foundation/clamp01';
import { Icon } from '@/foundation/ui/Icon';
import { Text } from '@/foundation/ui/Text';
import { type RevivalReason, revivalReasonOf } from '@/points/reach';
import {
  pointRefreshRowHeight,
  revivalRowIconSize,
  space,
  walkRingSize,
  walkRingStroke,
} from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

type Props = {
  refresh: PointRefresh | null;
  stillReadable: boolean;
};

const REVIVAL_ICON = {
  rain: 'water',
  frost: 'snow',
  walk: 'footsteps',
} as const satisfies Record<RevivalReason, string>;

/**
 * Shows why a completed point has revived, or how far walks have progressed towards reviving it.
 */
export function PointRevivalRow({ refresh, stillReadable }: Props) {
  if (!refresh) return null;
  const { available, depleted, coverageShare } = refresh;
  if (available) return <WokenUp reason={revivalReasonOf(refresh)} />;
  if (stillReadable || depleted || coverageShare == null) return <View style={styles.row} />;
  return <WalkRing share={coverageShare} />;
}

function WokenUp({ reason }: { reason: RevivalReason | null }) {
  const { t } = useTranslation();
  const text = t(`pointRefresh.alive.${reason ?? 'title'}`);
  return (
    <View accessible aria-label={text} style={styles.row}>
      <View style={styles.mark}>
        <Icon
          name={reason ? REVIVAL_ICON[reason] : 'sparkles'}
          size={revivalRowIconSize}
          color={colors.mapOpenInk}
        />
      </View>
      <Text numberOfLines={1} style={[styles.text, styles.awake]}>
        {text}
      </Text>
    </View>
  );
}

const centre = walkRingSize / 2;
const ring = {
  cx: centre,
  cy: centre,
  r: (walkRingSize - walkRingStroke) / 2,
  fill: 'none',
  strokeWidth: walkRingStroke,
};
const circumference = 2 * Math.PI * ring.r;

function WalkRing({ share: given }: { share: number }) {
  const { t } = useTranslation();
  const share = clamp01(given);
  const percent = Math.round(share * 100);
  return (
    <View
      accessible
      role="progressbar"
      aria-label={t('pointRefresh.ring.a11y', { percent })}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={styles.row}
    >
      <Svg width={walkRingSize} height={walkRingSize}>
        <Circle {...ring} stroke={colors.progressTrack} />
        {share > 0 && (
          <Circle
            {...ring}
            stroke={colors.accent}
            strokeLinecap="round"
            strokeDasharray={[circumference * share, circumference]}
            transform={`rotate(-90 ${centre} ${centre})`}
          />
        )}
      </Svg>
      <Text numberOfLines={1} style={styles.text}>
        {t('pointRefresh.ring.caption')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: pointRefreshRowHeight,
    // Keeps the ring clear of the button above it.
    paddingTop: pointRefreshRowHeight - walkRingSize,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.sm,
  },
  mark: { width: walkRingSize, alignItems: 'center' },
  text: { ...type.caption, flex: 1, color: colors.textMuted },
  awake: { color: colors.text },
});
