import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BadgeSigil } from '@/badges/BadgeSigil';
import { BADGE_CONTEXTS, type BadgeContext } from '@/badges/lensGeometry';
import { useBadgeUpScore } from '@/badges/useBadgeUpScore';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { Heading } from '@/foundation/ui/Heading';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { badgeSet, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { Caption, ShowcasePage } from '../ShowcasePage';

type Badge = {
  badgeKey: string;
  grade: number;
  maxGrade: number;
  hidden?: boolean;
  isNew?: boolean;
};

const badge = (badgeKey: string, grade: number, maxGrade: number, rest?: Partial<Badge>) => ({
  badgeKey,
  grade,
  maxGrade,
  ...rest,
});

/** A badge that this app version does not know, which has the default icon. */
const devUnknownKey = 'devUnknownKey';

const states: [caption: string, badge: Badge][] = [
  ['Не взят', badge('walker', 0, 3)],
  ['Тайный', badge('nightOwl', 0, 1, { hidden: true })],
  ['I из III', badge('walker', 1, 3)],
  ['II из III', badge('walker', 2, 3)],
  ['III из III (верх)', badge('walker', 3, 3)],
  ['I из II', badge('streak', 1, 2)],
  ['II из II (верх)', badge('streak', 2, 2)],
  ['Одноразовый', badge('firstScan', 1, 1)],
  ['Новое (II из III)', badge('walker', 2, 3, { isNew: true })],
  ['Неизвестный ключ', badge(devUnknownKey, 2, 3)],
  ['Первооткрыватель I из IV (новое)', badge('pioneer', 1, 4, { isNew: true })],
  ['Первооткрыватель II из IV', badge('pioneer', 2, 4)],
  ['Первооткрыватель III из IV', badge('pioneer', 3, 4)],
  ['Первооткрыватель IV из IV (верх)', badge('pioneer', 4, 4)],
];

const nine = 'walker reader deepTrace botanist shoreline rainScan eclipse farLight meteors'.split(
  ' ',
);
const thirty = (
  'longWalk newGround fieldDays fieldSeason wholeWeek twelveMonths greenDays freshWater dryBed ' +
  'viewpoint summit sunset afterRain fullMoon albumsClosed layerRead albumShelf beyondAlbum ' +
  'oneDayAlbum minerals rockShelf oddsAndEnds wellStudied walkTasks weatherTasks chosenHour ' +
  'reachedGoal foundGoal newYear thousandth'
).split(' ');

const cellSide = (context: BadgeContext) => badgeSet[context].box + 2 * space.md;

function Cell({ context, children }: { context: BadgeContext; children: ReactNode }) {
  const side = cellSide(context);
  return <View style={[styles.cell, { width: side, height: side }]}>{children}</View>;
}

const Sigil = ({ context, ...its }: Badge & { context: BadgeContext }) => (
  <Cell context={context}>
    <BadgeSigil context={context} {...its} />
  </Cell>
);

const lens = '«Линза»';

/** The icon of a badge in every size and grade. */
export function DevBadgesShowcase() {
  return (
    <ShowcasePage title="ВИТРИНА ЗНАЧКОВ · DEV">
      <Heading style={styles.title}>{lens}</Heading>
      <ScrollView horizontal>
        <View style={styles.table}>
          <View style={styles.row}>
            {BADGE_CONTEXTS.map((context) => (
              <View key={context} style={{ width: cellSide(context) }}>
                <Caption text={`${context} ${badgeSet[context].box}`} />
              </View>
            ))}
          </View>
          {states.map(([caption, its]) => (
            <View key={caption}>
              <Caption text={caption} />
              <View style={styles.row}>
                {BADGE_CONTEXTS.map((context) => (
                  <Sigil key={context} context={context} {...its} />
                ))}
              </View>
            </View>
          ))}
        </View>
      </ScrollView>

      <Caption text="Девять глифов · tile · I → II → III" />
      <View style={styles.wrap}>
        {nine.map((key, index) => (
          <Sigil key={key} context="tile" {...badge(key, (index % 3) + 1, 4)} />
        ))}
      </View>
      {(['event', 'mini'] as const).map((context) => (
        <View key={context} style={styles.table}>
          <Caption text={`Тридцать знаков расширения · ${context} · взят, ступень`} />
          <View style={styles.wrap}>
            {thirty.map((key) => (
              <Sigil key={key} context={context} {...badge(key, 1, 3)} />
            ))}
          </View>
        </View>
      ))}
      <StepClick />
    </ShowcasePage>
  );
}

const grades = 3;

/** Each press shows the animation of the next grade. */
function StepClick() {
  const [presses, setPresses] = useState(0);
  const grade = (presses % grades) + 1;
  return (
    <>
      <Caption text={`Щелчок ступени · event · ${'I'.repeat(grade)} из III`} />
      <View style={styles.step}>
        <Cell context="event">
          <NewGrade key={presses} grade={grade} />
        </Cell>
        <KeyButton
          label="Щелчок ступени"
          style={styles.grow}
          onPress={() => setPresses(presses + 1)}
        />
      </View>
    </>
  );
}

function NewGrade({ grade }: { grade: number }) {
  const { reveal } = useBadgeUpScore(grade, grades, useReduceMotion());
  return (
    <BadgeSigil
      context="event"
      {...badge('walker', grade, grades, { isNew: true })}
      reveal={reveal}
    />
  );
}

const styles = StyleSheet.create({
  title: { ...type.title, color: colors.text },
  table: { gap: space.sm },
  row: { flexDirection: 'row', gap: space.sm },
  wrap: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
  cell: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  step: { flexDirection: 'row', alignItems: 'center', gap: space.md },
  grow: { flex: 1 },
});
