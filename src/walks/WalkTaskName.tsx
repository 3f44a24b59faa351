import { useTranslation } from 'react-i18next';
import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import type { WalkTask } from '@/contract/walks';
import { FitText } from '@/foundation/ui/FitText';
import { walkTaskWords } from './walkTaskTexts';

type Props = { task: WalkTask; style: StyleProp<TextStyle> };

/** The task in one line beside its counter. Uses a shorter text if the sentence does not fit. */
export function WalkTaskName({ task, style }: Props) {
  const { t, i18n } = useTranslation();
  const lang = i18n.language;
  return (
    <FitText style={style} slotStyle={styles.grow} fallback={walkTaskWords(t, task, lang, 'short')}>
      {walkTaskWords(t, task, lang)}
    </FitText>
  );
}

const styles = StyleSheet.create({ grow: { flex: 1 } });
