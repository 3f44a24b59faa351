import { useTranslation } from 'react-i18next';
import { Animated, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { CardPoster } from '@/cards/CardPoster';
import type { AgeRange } from '@/cards/cardAge';
import { type EraKey, eras } from '@/cards/eras';
import { posterHeight } from '@/cards/posterGeometry';
import { useReduceMotion } from '@/foundation/reduceMotion';
import type { TextKey } from '@/i18n/textKeys';
import { duration } from '@/tokens/layout';
import { depth } from '@/tokens/palette';
import { posterGeom } from '@/tokens/posterTokens';
import { onboarding, onboardingMotion } from '@/tokens/screens';
import { useEntrance } from './useEntrance';

type Genus = {
  id: string;
  latin: string;
  nameKey: TextKey;
  era: EraKey;
  age: AgeRange;
  silhouette: ImageSourcePropType;
};

/** From left to right. */
const SHOWCASE: readonly [Genus, Genus, Genus] = [
  {
    id: 'ichthyosaurus',
    latin: 'Ichthyosaurus',
    nameKey: 'onboarding.fan.ichthyosaurus',
    era: 'JURASSIC',
    age: { olderMa: 201.4, youngerMa: 182.7 },
    silhouette: require('@assets/onboarding/ichthyosaurus.png'),
  },
  {
    id: 'triceratops',
    latin: 'Triceratops',
    nameKey: 'onboarding.fan.triceratops',
    era: 'CRETACEOUS',
    age: { olderMa: 68, youngerMa: 66 },
    silhouette: require('@assets/onboarding/triceratops.png'),
  },
  {
    id: 'smilodon',
    latin: 'Smilodon',
    nameKey: 'onboarding.fan.smilodon',
    era: 'QUATERNARY',
    age: { olderMa: 2.58, youngerMa: 0.0117 },
    silhouette: require('@assets/onboarding/smilodon.png'),
  },
];

const { sideScale, sideShift, sideDrop, sideRotateDeg } = onboarding.fan;
const { sideDelayMs, sideSlide } = onboardingMotion;

/** The centre card appears first, then those at its sides. */
const timing = (index: number) => ({ delay: index === 0 ? 0 : sideDelayMs, dur: duration.slow });

/** `width` is the width of one card. */
type Props = { width: number; finishToken: number };

/** Three sample cards, fanned out. */
export function OnboardingFan({ width, finishToken }: Props) {
  const { t } = useTranslation();
  const reduceMotion = useReduceMotion();
  const [middle, left, right] = useEntrance({ count: 3, timing, finishToken });
  if (!middle || !left || !right) return null;

  const side = (entrance: Animated.Value, direction: -1 | 1) => ({
    opacity: entrance,
    transform: [
      { translateX: direction * sideShift * width },
      { translateY: sideDrop * width },
      {
        translateX: entrance.interpolate({
          inputRange: [0, 1],
          outputRange: [reduceMotion ? 0 : -direction * sideSlide * width, 0],
        }),
      },
      { rotate: `${direction * sideRotateDeg}deg` },
      { scale: sideScale },
    ],
  });
  const names = SHOWCASE.map(({ nameKey }) => t(nameKey)).join(', ');
  const size = { width, height: posterHeight(width) };
  const [first, second, third] = SHOWCASE;

  return (
    <View accessible role="img" aria-label={t('onboarding.fan.a11y', { names })} style={size}>
      <View aria-hidden style={size}>
        <Animated.View style={[styles.card, side(left, -1)]}>
          <Poster genus={first} width={width} />
        </Animated.View>
        <Animated.View style={[styles.card, side(right, 1)]}>
          <Poster genus={third} width={width} />
        </Animated.View>
        <Animated.View style={[styles.card, { opacity: middle }]}>
          <Poster genus={second} width={width} />
        </Animated.View>
      </View>
    </View>
  );
}

function Poster({ genus, width }: { genus: Genus; width: number }) {
  const { t } = useTranslation();
  return (
    <View style={[styles.shadow, { borderRadius: posterGeom.cornerRadius * width }]}>
      <CardPoster
        width={width}
        track="SPECIES"
        kind="INFERRED"
        era={eras[genus.era]}
        finish="COMMON"
        name={t(genus.nameKey)}
        subtitle={genus.latin}
        latinName={genus.latin}
        silhouetteAsset={genus.silhouette}
        copies={1}
        age={genus.age}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { position: 'absolute', top: 0, left: 0 },
  shadow: { boxShadow: depth.modal },
});
