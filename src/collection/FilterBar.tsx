import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { KIND_FILTERS, type KindFilter } from '@/cardScreen/cardVM';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { screenGutter, space, stroke } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import { FilterChip } from './branch/FilterChip';

type Props = {
  filter: KindFilter;
  onFilter: (filter: KindFilter) => void;
  onSort: () => void;
};

const sortIconSize = 22;

export function FilterBar({ filter, onFilter, onSort }: Props) {
  const { t } = useTranslation();
  return (
    <View style={styles.bar}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        {/* TalkBack does not scroll a `ScrollView` that has a role. */}
        <View role="radiogroup" style={styles.chips}>
          {KIND_FILTERS.map((kind) => (
            <FilterChip
              key={kind}
              role="radio"
              value={kind}
              label={t(`collection.filter.${kind}`)}
              active={kind === filter}
              onPress={onFilter}
            />
          ))}
        </View>
      </ScrollView>
      <Press label={t('collection.sortA11y')} style={styles.sort} onPress={onSort}>
        <Icon name="swap-vertical-outline" size={sortIconSize} color={colors.textMuted} />
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: screenGutter - space.md,
    borderBottomWidth: stroke.hair,
    borderBottomColor: colors.hairline,
  },
  chips: {
    flexDirection: 'row',
    gap: albumScreen.volumes.gap,
    paddingHorizontal: screenGutter,
    paddingVertical: albumScreen.volumesGap,
  },
  sort: { alignItems: 'center' },
});
