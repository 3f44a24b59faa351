import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { KeyButton, type KeyButtonProps } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { toastReply } from '@/journal/activityLogActions';
import { scanBlockedReasonKey } from '@/scan/scanGate';
import { keySlot } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { siteFullyRead } from '../explore/siteReadingsStore';
import type { MapPointActionSheetProps } from './MapPointActionSheet';
import { ScanReadingRow } from './ScanReadingRow';

/** The main action for the point: scan it, show the running scan, or go to the next point. */
export function PointActionSlot(props: MapPointActionSheetProps) {
  const { t } = useTranslation();
  const { scanPhase, onNext } = props;
  const scanKey = useScanKey(props);
  const isRead = siteFullyRead(props.reading, props.selected.refresh);
  const reads = scanPhase !== 'idle';
  if (isRead && !reads && !onNext) {
    return (
      <View style={styles.slot}>
        <Text numberOfLines={1} style={styles.done}>
          {t('map.siteState.completed')}
        </Text>
      </View>
    );
  }
  const key: KeyButtonProps =
    isRead && onNext
      ? { label: t('map.sheet.button.next'), icon: 'play', onPress: onNext }
      : scanKey;
  // Always the same button, so that a screen reader keeps its focus during the scan.
  return (
    <View style={styles.slot}>
      <KeyButton
        caps
        {...key}
        {...(reads && {
          label: t('scan.report.sweepLabel'),
          working: <ScanReadingRow phase={scanPhase} startedAt={props.sweepStartedAt} />,
        })}
      />
    </View>
  );
}

function useScanKey(props: MapPointActionSheetProps): KeyButtonProps {
  const { canScan, place, fixKnown, isScanPending, onScan, scanLocked } = props;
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
  return {
    label: label(),
    icon: ready ? (scanLocked ? 'lock-closed' : 'scan') : undefined,
    waiting: isScanPending,
    disabled: !canScan && !isScanPending,
    pressableWhenDisabled: true,
    onPress: press,
  };
}

const styles = StyleSheet.create({
  slot: { height: keySlot, justifyContent: 'center' },
  done: { ...type.subtitle, color: colors.textMuted },
});
