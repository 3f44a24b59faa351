import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { ScannerState } from '@/contract/scanner';
import type { WalkSummary } from '@/contract/walks';
import { deviceBodyOf } from '@/foundation/lookColors';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import type { RevealState } from '@/reveal/revealState';
import { LevelDisc } from '@/scanner/LevelDisc';
import { XpBar } from '@/scanner/XpBar';
import { space } from '@/tokens/layout';
import { walkXpProgress } from '../walkXpProgress';
import { rowStyles } from './rowStyles';

type Props = {
  xp: NonNullable<WalkSummary['xp']>;
  scanner: ScannerState | null;
  atMs: number;
  state: RevealState;
};

/** The experience that the walk has added to the scanner's level. */
export function XpRow({ xp, scanner, atMs, state }: Props) {
  const { t } = useTranslation();
  const { level, levelBefore, gained, unlocked } = xp;
  const { from, to } = walkXpProgress(scanner, xp);

  const wider = unlocked.findLast((unlock) => unlock.kind === 'VIEW_RADIUS');
  const radius = wider?.viewRadiusM ?? scanner?.viewRadiusM;
  const title = t('walkSummary.xp', { xp: gained });
  const caption =
    level > levelBefore && radius ? t('walkSummary.levelUp', { level, radius }) : null;
  return (
    <View accessible aria-label={[title, caption].filter(Boolean).join('. ')} style={styles.row}>
      <LevelDisc level={level} body={deviceBodyOf(scanner)} />
      <View style={styles.words}>
        <FitText style={rowStyles.title}>{title}</FitText>
        <XpBar
          progress={to}
          level={level}
          fromProgress={state === 'still' ? to : from}
          delayMs={atMs}
          finished={state === 'finished'}
        />
        {caption && <Text style={rowStyles.caption}>{caption}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.md },
  words: { flex: 1, gap: space.xs },
});
