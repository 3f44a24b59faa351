import { useTranslation } from 'react-i18next';
import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import type { WalkTask } from '@/contract/walks';
import { FitText } from '@/foundation/ui/FitText';
import { optionalLabel } from '@/i18n/optionalLabel';
import { fit } from '@/tokens/layout';
import { walkTaskWords } from './walkTaskTexts';

type Props = { task: WalkTask; style: StyleProp<TextStyle> };

/** What a task asks for, in one line beside its counter: shorter words where the sentence has no room. */
export function WalkTaskName({ task, style }: Props) {
  const { t, i18n } = useTranslation();
  return (
    <FitText
      style={style}
      slotStyle={styles.grow}
      minScale={fit.minScale.text}
      fallback={optionalLabel(t, `walkTask.short.${task.kind}`) ?? undefined}
    >
      {walkTaskWords(t, task, i18n.language)}
    </FitText>
  );
}

const styles = StyleSheet.create({ grow: { flex: 1 } });
