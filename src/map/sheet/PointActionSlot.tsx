import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { toastReply } from '@/journal/activityLogActions';
import { scanBlockedReasonKey } from '@/scan/scanGate';
import { fit, keySlot } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';
import { siteFullyRead } from '../explore/siteReadingsStore';
import type { MapPointActionSheetProps } from './MapPointActionSheet';
import { ScanReadingRow } from './ScanReadingRow';

type Props = Pick<
  MapPointActionSheetProps,
  | 'selected'
  | 'reading'
  | 'canScan'
  | 'place'
  | 'fixKnown'
  | 'isScanPending'
  | 'scanPhase'
  | 'sweepStartedAt'
  | 'onScan'
  | 'scanLocked'
  | 'onNext'
>;

const keyLook = {
  caps: true,
  fitMinScale: fit.minScale.key,
  maxFontScale: findScreen.maxFontScale,
} as const;

/** The one thing to do with the point now: scan it, watch the scan, or go on to the next one. */
export function PointActionSlot(props: Props) {
  const { t } = useTranslation();
  const { scanPhase, onNext } = props;
  let content = <ScanKey {...props} />;
  if (scanPhase !== 'idle') {
    content = <ScanReadingRow phase={scanPhase} startedAt={props.sweepStartedAt} />;
  } else if (siteFullyRead(props.reading, props.selected.refresh)) {
    content = onNext ? (
      <KeyButton {...keyLook} label={t('map.sheet.button.next')} icon="play" onPress={onNext} />
    ) : (
      <Text numberOfLines={1} style={styles.done}>
        {t('map.siteState.completed')}
      </Text>
    );
  }
  return <View style={styles.slot}>{content}</View>;
}

function ScanKey({ canScan, place, fixKnown, isScanPending, onScan, scanLocked }: Props) {
  const { t } = useTranslation();
  const inRange = place?.inRange === true;
  const ready = fixKnown && inRange && !isScanPending;

  const press = () => {
    if (canScan) return onScan();
    const reason = scanBlockedReasonKey({ fixKnown, inRange, scanPending: isScanPending });
    if (reason) toastReply(reason);
  };
  const label = () => {
    if (isScanPending) return t('scan.actionPending');
    if (!fixKnown) return t('map.siteState.fixUnknown');
    return t(inRange ? 'map.sheet.button.scan' : 'map.sheet.button.closer');
  };
  return (
    <KeyButton
      {...keyLook}
      label={label()}
      icon={ready ? (scanLocked ? 'lock-closed' : 'scan') : undefined}
      waiting={isScanPending}
      disabled={!canScan && !isScanPending}
      pressableWhenDisabled
      onPress={press}
    />
  );
}

const styles = StyleSheet.create({
  slot: { height: keySlot, justifyContent: 'center' },
  done: { ...type.subtitle, color: colors.textMuted },
});
