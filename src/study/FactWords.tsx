import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, type TextStyle, View } from 'react-native';
import type { StudyFact } from '@/contract/card';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { MeasuredCopy } from '@/foundation/ui/MeasuredCopy';
import { withWrapPoints } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { type } from '@/tokens/palette';
import { study } from '@/tokens/screens';
import { studyFactText } from './studyFactText';

const { fact: measures } = study;

/** A fact as a sentence. `onOverflow` is set if there is a shorter version, and switches to it. */
export function useFactLine(fact: StudyFact | null | undefined) {
  const { t, i18n } = useTranslation();
  const [tooLong, setTooLong] = useState<StudyFact | null>(null);
  const { language } = i18n;
  const whole = studyFactText(t, fact, { language });
  const isTooLong = fact != null && tooLong === fact;
  const line = isTooLong ? studyFactText(t, fact, { language, compact: true }) : whole;
  const onOverflow = line.compactable ? () => setTooLong(fact ?? null) : undefined;
  return { ...line, whole: whole.text, onOverflow };
}

type Props = { text: string; style?: StyleProp<TextStyle>; onOverflow?: () => void };

/** Fits the text into three lines. Longer text switches to the shorter version, or else shrinks. */
export function FactWords({ text, style, onOverflow }: Props) {
  const scale = useFontScale();
  const line = type.body.lineHeight * scale;
  const measured = { ...type.body, fontSize: type.body.fontSize * scale, lineHeight: line };
  return (
    <View>
      <FitWrapText
        style={[type.body, style]}
        lines={measures.lines + 1}
        height={measures.lines * line}
      >
        {text}
      </FitWrapText>
      {onOverflow && (
        <MeasuredCopy
          key={text}
          style={measured}
          width="place"
          onSize={({ height }) => {
            if (Math.round(height / line) > measures.lines) onOverflow();
          }}
        >
          {withWrapPoints(text)}
        </MeasuredCopy>
      )}
    </View>
  );
}
