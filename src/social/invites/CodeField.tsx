import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, type TextInputInstance, View } from 'react-native';
import { scaleTextStyle } from '@/foundation/ui/scaleTextStyle';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useTimeout } from '@/foundation/useTimeout';
import { duration, radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { invite } from '@/tokens/screens';

type Props = {
  label: string;
  placeholder: string;
  value: string;
  failed: boolean;
  /** The code was accepted: close the keyboard before the sheet. */
  done: boolean;
  onChange: (text: string) => void;
  onDone: () => void;
};

/** Input for a typed or pasted code. Focused when its sheet opens. */
export function CodeField(props: Props) {
  const { label, placeholder, value, failed, done, onChange, onDone } = props;
  const field = useRef<TextInputInstance>(null);
  const [focused, setFocused] = useState(false);
  const scale = useFontScale();
  // Android shows no keyboard for a field in a modal that is still sliding in.
  useTimeout(() => field.current?.focus(), duration.slow);
  useEffect(() => {
    if (done) field.current?.blur();
  }, [done]);
  const ring = failed ? colors.danger : focused ? colors.text : 'transparent';
  return (
    <View style={[styles.plate, { borderColor: ring }]}>
      <TextInput
        ref={field}
        aria-label={label}
        aria-invalid={failed}
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        placeholderTextColor={colors.textDim}
        allowFontScaling={false}
        style={[styles.text, scaleTextStyle(letters, scale)]}
        // Turns off keyboard suggestions, which only make sense for words.
        keyboardType="visible-password"
        autoCapitalize="characters"
        autoCorrect={false}
        spellCheck={false}
        autoComplete="off"
        importantForAutofill="no"
        returnKeyType="done"
        submitBehavior="submit"
        onSubmitEditing={onDone}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
      />
    </View>
  );
}

const { height, padX, ring } = invite.field;
const letters = {
  fontSize: type.title.fontSize,
  letterSpacing: invite.code.letterSpacing,
};

const styles = StyleSheet.create({
  plate: {
    height,
    justifyContent: 'center',
    borderWidth: ring,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  text: {
    fontFamily: type.title.fontFamily,
    height: height - 2 * ring,
    paddingVertical: 0,
    paddingHorizontal: padX,
    color: colors.text,
    textAlign: 'center',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
