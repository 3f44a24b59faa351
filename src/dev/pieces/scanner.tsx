import { type ReactElement, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { scanner as scannerAt } from '@/api/testing/records';
import { BadgeUpHost } from '@/badges/BadgeUpHost';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import { deviceLookColors } from '@/foundation/lookColors';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Screen } from '@/foundation/ui/Screen';
import { Status } from '@/foundation/ui/Status';
import { LevelSquare } from '@/scanner/LevelSquare';
import { XpBar } from '@/scanner/XpBar';
import { space } from '@/tokens/layout';
import { Case } from '../Case';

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

/** The level in each place that shows it. A press shows the next value. */
function Level() {
  const [step, setStep] = useState(-1);
  const reading = readings[step];
  const scanner = reading ? scannerAt(reading.totalXp, { level: reading.level }) : null;
  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.content}>
        <KeyButton label="next" onPress={() => setStep((step + 1) % readings.length)} />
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
    </Screen>
  );
}

/** The level with its XP bar, and the plates for new grades. */
export const scanner: Record<string, ReactElement> = {
  level: <Level />,
  badgeUps: (
    <Case
      prepare={() =>
        enqueueBadgeUps([
          { key: 'fog', grade: 1 },
          { key: 'snow', grade: 3 },
        ])
      }
    >
      <Screen>
        <Status kind="empty" text="Map" />
        <BadgeUpHost />
      </Screen>
    </Case>
  ),
};

const styles = StyleSheet.create({
  content: { padding: space.xxl, gap: space.xl },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md, alignItems: 'center' },
});
