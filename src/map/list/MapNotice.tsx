import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import type { GeoPermission } from '@/position/playerPositionStore';
import { radius, screenGutter, space, stroke } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { MapExplorationState } from '../explore/useMapExploration';

const missingPermissions: Partial<Record<GeoPermission, 'noPermission' | 'approximate'>> = {
  denied: 'noPermission',
  approximate: 'approximate',
};

export function MapNotice({ explore }: { explore: MapExplorationState }) {
  const { t } = useTranslation();
  const missing = missingPermissions[explore.geoPermission];
  if (missing) {
    return (
      <Notice text={t(`map.cta.${missing}.hint`)}>
        <KeyButton
          variant="secondary"
          label={t(`map.cta.${missing}.label`)}
          onPress={explore.requestGeoPermission}
        />
      </Notice>
    );
  }
  if (explore.mapNetworkDown) {
    return (
      <Notice text={t('mapWeb.apiError')}>
        <KeyButton variant="secondary" label={t('geo.retryIp')} onPress={explore.refreshMapItems} />
      </Notice>
    );
  }
  if (!explore.coords || explore.fixTrusted) return null;
  return <Notice text={t('map.cta.locating.hint')} />;
}

function Notice({ text, children }: { text: string; children?: ReactNode }) {
  useAnnouncement(text);
  return (
    <View role="note" style={styles.notice}>
      <Text style={styles.text}>{text}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    marginHorizontal: screenGutter,
    padding: space.md,
    gap: space.sm,
    borderRadius: radius.md,
    borderWidth: stroke.base,
    borderColor: colors.accent,
  },
  text: { ...type.body, color: colors.text },
});
