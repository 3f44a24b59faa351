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
import { usePlayerPosition } from '@/position/playerPositionStore';
import { mapDock } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { useAfterFirstPoints } from '../explore/useAfterFirstPoints';
import { useFrozenDuringScan } from '../explore/useFrozenDuringScan';
import { OnDemandFab } from './OnDemandFab';

/** Lets the map load first. */
const askedAfterMs = 1000;

type Props = { bottom: number };

export const MapAssembliesFab = (props: Props) =>
  useAfterFirstPoints(askedAfterMs) && <AssembliesFab {...props} />;

/** Opens the list of rare creatures being assembled, and shows the distance to the nearest. */
function AssembliesFab({ bottom }: Props) {
  const { t, i18n } = useTranslation();
  const router = useRouter();
  const { data, refetch } = useAssemblies();
  useFocusEffect(useCallback(() => void refetch({ cancelRefetch: false }), [refetch]));

  const answer = useFrozenDuringScan(data ?? null);
  const count = assembliesCount(answer) ?? 0;
  // Select the formatted text, so that a step re-renders only if the text changes.
  const distance = usePlayerPosition(({ coords }) => {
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
