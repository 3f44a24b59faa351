import { StyleSheet, View } from 'react-native';
import { ShareComposition } from '@/share/ShareComposition';
import { shareCompositionOf } from '@/share/shareComposition';
import { space } from '@/tokens/layout';
import { share } from '@/tokens/share';
import { InBothLanguages } from './InBothLanguages';
import { shareDraft, shareSamples } from './shareSamples';

/** The picture that a friend gets, for everything that can be shown. */
export function ShareSheet() {
  return (
    <InBothLanguages style={styles.sheet}>
      {(lang, t) =>
        Object.entries(shareSamples).map(([name, sample]) => {
          const draft = shareDraft(lang, sample(lang));
          const composition = shareCompositionOf(t, lang, draft, share.poster.posterWidth);
          return (
            composition && (
              <View key={name} testID={`${name} ${lang}`}>
                <ShareComposition {...composition} />
              </View>
            )
          );
        })
      }
    </InBothLanguages>
  );
}

const styles = StyleSheet.create({
  sheet: { flexDirection: 'row', flexWrap: 'wrap', padding: space.xxl, gap: space.xxl },
});
