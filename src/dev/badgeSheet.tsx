import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { queryClient } from '@/api/queryClient';
import { scanner as scannerAt } from '@/api/testing/records';
import { BadgeSigil } from '@/badges/BadgeSigil';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import { BADGES_QUERY_KEY } from '@/badges/badgesQuery';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import { BADGE_CONTEXTS } from '@/badges/lensGeometry';
import { deviceLookColors } from '@/foundation/lookColors';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useLocaleStore } from '@/i18n/localeStore';
import { ActivityLogPanel } from '@/journal/ActivityLogPanel';
import { LevelSquare } from '@/scanner/LevelSquare';
import { XpBar } from '@/scanner/XpBar';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

const states = [
  { badgeKey: 'fog', grade: 0, maxGrade: 3 },
  { badgeKey: 'hidden-1', grade: 0, maxGrade: 1, hidden: true },
  { badgeKey: 'firstCard', grade: 1, maxGrade: 1, isNew: true },
  { badgeKey: 'walker', grade: 1, maxGrade: 4 },
  { badgeKey: 'freshWater', grade: 2, maxGrade: 4 },
  { badgeKey: 'layerRead', grade: 3, maxGrade: 4 },
  { badgeKey: 'fullMoon', grade: 4, maxGrade: 4, isNew: true },
  { badgeKey: 'aurora', grade: 3, maxGrade: 3 },
];

const red = deviceLookColors({
  body: { tokens: { face: '#7a2e2e', ink: '#ffe9d0' } },
  frame: { tokens: { rim: '#e0a060' } },
  sticker: { tokens: { fill: '#2e6e8a', glyph: 'ion:sunny', ink: '#ffffff' } },
});

const readings = [
  { level: 3, totalXp: 60 },
  { level: 3, totalXp: 90 },
  { level: 4, totalXp: 30 },
];

/** Badges, plates, squares and the journal, to be looked at and tried. */
export function BadgeSheet() {
  const [step, setStep] = useState(-1);
  const reading = readings[step];
  const scanner = reading ? scannerAt(reading.totalXp, { level: reading.level }) : null;
  const gain = () => {
    const badges = [
      { key: 'fog', maxGrade: 3 },
      { key: 'snow', maxGrade: 3 },
    ];
    queryClient.setQueryData(BADGES_QUERY_KEY, { badges });
    enqueueBadgeUps([
      { key: 'fog', grade: 1 },
      { key: 'snow', grade: 3 },
    ]);
  };
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.row}>
          <Key name="gain" onPress={gain} />
          <Key name="next" onPress={() => setStep((step + 1) % readings.length)} />
          <Key
            name="language"
            onPress={() => {
              const { lang, setLang } = useLocaleStore.getState();
              setLang(lang === 'en' ? 'ru' : 'en');
            }}
          />
        </View>
        {BADGE_CONTEXTS.map((context) => (
          <View key={context} style={styles.row}>
            {states.map((state) => (
              <BadgeSigil key={state.badgeKey} context={context} {...state} />
            ))}
          </View>
        ))}
        <View style={styles.row}>
          <LevelSquare size="map" scanner={scanner} />
          <LevelSquare size="cell" scanner={scanner} look={red} />
          <LevelSquare size="profile" scanner={scanner} look={step > 0 ? red : undefined} />
          <LevelSquare size="entry" scanner={scanner} look={red} />
          <LevelSquare size="plate" scanner={scanner} look={red} />
          <LevelSquare size="pair" scanner={scanner} nest />
        </View>
        <View testID="experience">
          <XpBar
            withLevels
            level={scanner?.level ?? null}
            nextLevel={(scanner?.level ?? 0) + 1}
            progress={(scanner?.totalXp ?? 0) / 100}
            flashSeq={Math.max(0, step)}
          />
        </View>
      </ScrollView>
      <ActivityLogPanel />
      <BadgeUpHost />
    </View>
  );
}

function Key({ name, onPress }: { name: string; onPress: () => void }) {
  return (
    <Press label={name} onPress={onPress}>
      <Text style={styles.key}>{name}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.bg },
  content: { padding: space.xxl, gap: space.xl },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md, alignItems: 'center' },
  key: { ...type.bodyStrong, color: colors.action },
});
