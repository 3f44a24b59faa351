import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { useDeviceLook } from '@/api/stores/scannerStore';
import { BadgeSigil } from '@/badges/BadgeSigil';
import { visibleBadges } from '@/badges/badgeCatalogue';
import { badgesCount, best } from '@/badges/badgeLists';
import { useBadges } from '@/badges/badgesQuery';
import type { Badge } from '@/contract/badges';
import { deviceLookColors } from '@/foundation/lookColors';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { NewTag } from '@/foundation/ui/NewTag';
import { Press } from '@/foundation/ui/Press';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { usePressScale } from '@/foundation/ui/usePressScale';
import { useActivityLogStore } from '@/journal/activityLogStore';
import { LevelSquare } from '@/scanner/LevelSquare';
import { fit, radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';

type Props = { onOpenLooks: () => void; onOpenBadges: () => void; onOpenJournal: () => void };

const { entry } = profileScreen;

export function ProfileEntryTiles({ onOpenLooks, onOpenBadges, onOpenJournal }: Props) {
  const { t } = useTranslation();
  const look = useDeviceLook();
  const badges = useBadges().data?.badges;
  const badge = badges ? pickEntryBadge(badges) : null;
  const entries = useActivityLogStore((log) => log.entries.length);
  return (
    <View style={styles.tiles}>
      <SharedFontSize>
        <EntryTile
          label={t('profile.entry.looks')}
          subline={look?.body.name ?? ''}
          tag={look?.hasNew ? t('looks.newTag') : null}
          onPress={onOpenLooks}
        >
          <LevelSquare size="entry" scanner={null} look={deviceLookColors(look)} />
        </EntryTile>
        <EntryTile
          label={t('profile.entry.badges')}
          subline={badges?.length ? t('profile.entry.badgesCount', badgesCount(badges)) : ''}
          onPress={onOpenBadges}
        >
          {badge ? (
            <BadgeSigil
              badgeKey={badge.key}
              grade={badge.grade}
              maxGrade={badge.maxGrade}
              context="event"
            />
          ) : (
            <View style={styles.noBadge} />
          )}
        </EntryTile>
        <EntryTile
          label={t('profile.entry.journal')}
          subline={t('profile.entry.journalCount', { count: entries })}
          onPress={onOpenJournal}
        >
          <Icon name="journal-outline" size={entry.icon} color={colors.text} />
        </EntryTile>
      </SharedFontSize>
    </View>
  );
}

type TileProps = {
  label: string;
  subline: string;
  tag?: string | null;
  onPress: () => void;
  children: ReactNode;
};

function EntryTile({ label, subline, tag = null, onPress, children }: TileProps) {
  const scale = useFontScale();
  const press = usePressScale(entry.pressScale);
  return (
    <Press
      label={[label, subline, tag].filter(Boolean).join('. ')}
      drawnHeight={entry.base}
      style={styles.slot}
      {...press.handlers}
      onPress={onPress}
    >
      <Animated.View
        style={[styles.tile, press.style, { height: entry.base + entry.textBlock * scale }]}
      >
        <View style={styles.preview}>{children}</View>
        <FitText style={styles.label} slotStyle={{ height: lineHeight.subtitle * scale }}>
          {label}
        </FitText>
        <FitText
          style={styles.subline}
          slotStyle={{ height: lineHeight.caption * scale }}
          minScale={fit.minScale.text / scale}
        >
          {subline}
        </FitText>
        {tag !== null && <NewTag text={tag} side="right" />}
      </Animated.View>
    </Press>
  );
}

const shareOf = ({ grade, maxGrade }: Badge) =>
  maxGrade > 0 ? grade / maxGrade : Math.min(grade, 1);

/** Shown on the button: the badge closest to its top grade, or the first if none is earned. */
const pickEntryBadge = (badges: readonly Badge[]) => best(visibleBadges(badges), shareOf);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: entry.gap },
  slot: { flex: 1 },
  tile: {
    paddingVertical: entry.pad,
    paddingHorizontal: space.sm,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  preview: {
    height: entry.preview,
    marginBottom: entry.previewGap,
    alignItems: 'center',
    justifyContent: 'center',
  },
  noBadge: {
    width: entry.preview,
    height: entry.preview,
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  label: { ...type.subtitle, color: colors.text, textAlign: 'center' },
  subline: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});
