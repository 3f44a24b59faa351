import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useAssemblies } from '@/collection/assemblies/assembliesQuery';
import {
  ASSEMBLIES_PLATE_DISTANCE_MAX_M,
  assembliesCount,
  nearestAssemblyMeters,
} from '@/collection/assemblies/assemblyRules';
import { Icon } from '@/foundation/ui/Icon';
import { Text } from '@/foundation/ui/Text';
import { distanceText } from '@/points/distanceReadout';
import { usePlayerPlace } from '@/position/playerPlaceStore';
import { mapDock } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { useAfterFirstPoints } from '../explore/useAfterFirstPoints';
import { useAfterScan } from '../explore/useAfterScan';
import { OnDemandFab } from './OnDemandFab';

/** The map itself comes first. */
const askedAfterMs = 1000;

type Props = { bottom: number };

export const MapAssembliesFab = (props: Props) =>
  useAfterFirstPoints(askedAfterMs) && <AssembliesFab {...props} />;

/** Leads to the rare creatures under way, and says how far it is to the nearest. */
function AssembliesFab({ bottom }: Props) {
  const { t, i18n } = useTranslation();
  const router = useRouter();
  const { data, refetch } = useAssemblies();
  useFocusEffect(useCallback(() => void refetch({ cancelRefetch: false }), [refetch]));

  const answer = useAfterScan(data ?? null);
  const count = assembliesCount(answer) ?? 0;
  // A step that does not change the words draws nothing again.
  const distance = usePlayerPlace(({ coords }) => {
    const meters = nearestAssemblyMeters(answer?.items ?? [], coords);
    const isNear = meters !== null && meters <= ASSEMBLIES_PLATE_DISTANCE_MAX_M;
    return isNear ? distanceText(t, meters, i18n.language) : null;
  });
  const spoken = `${t('assemblies.entryCollection')}: ${count}`;
  return (
    <OnDemandFab
      left
      visible={count > 0}
      bottom={bottom}
      label={distance ? `${spoken}, ${distance}` : spoken}
      badge={String(count)}
      onPress={() => router.navigate('/assemblies')}
    >
      <Icon name="extension-puzzle" size={mapDock.icon} color={colors.text} />
      {distance && (
        <Text style={styles.distance} fixed numberOfLines={1}>
          {distance}
        </Text>
      )}
    </OnDemandFab>
  );
}

const styles = StyleSheet.create({ distance: { ...type.tag, color: colors.text } });
