import { memo, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { eraFieldColor } from '@/cards/eraColors';
import { BranchCover } from '@/foundation/ui/BranchCover';
import { FitText } from '@/foundation/ui/FitText';
import { coverPlate } from '@/foundation/ui/plates';
import { Text } from '@/foundation/ui/Text';
import { TickText } from '@/foundation/ui/TickText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { colors, lineHeight, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import type { AlbumCoverState } from './albumSummary';
import type { TipTarget } from './useAlbumTips';

type Props = {
  state: AlbumCoverState;
  /** Replaces `x` until the animation of new cells starts. */
  shownX?: number;
  /** Identifies album and volume. If it changes, the count is replaced without a count-up. */
  tickKey?: string;
  countTarget?: TipTarget | null;
};

/** The header plate of an album, in the colour of its era. */
export const AlbumCover = memo(function AlbumCover({ state, ...count }: Props) {
  const { t } = useTranslation();
  switch (state.kind) {
    case 'loading':
      return <BranchCover state={{ kind: 'loading' }} />;
    case 'noKey':
      return <BranchCover state={{ kind: 'error', message: t('album.noKey.title') }} />;
    case 'error':
      return <BranchCover state={{ kind: 'error', message: t('album.error.hint') }} />;
    case 'early': {
      const title = t('album.early.title');
      return (
        <Filled
          label={`${title}, ${state.count}`}
          name={title}
          subline={t('album.early.subline')}
          ink={null}
        >
          <Text style={[styles.count, styles.plain]}>{state.count}</Text>
        </Filled>
      );
    }
    case 'album':
      return <AlbumPlate album={state} {...count} />;
  }
});

type AlbumPlateProps = Omit<Props, 'state'> & {
  album: Extract<AlbumCoverState, { kind: 'album' }>;
};

function AlbumPlate({ album, shownX, tickKey, countTarget }: AlbumPlateProps) {
  const { ink, name, subline, x, y, extras } = album;
  const { t } = useTranslation();
  const beyond = extras > 0 && { count: extras };
  return (
    <Filled
      label={y === null ? name : t('album.cover.a11y', { album: name, x, y, ...beyond })}
      name={name}
      subline={subline}
      ink={ink}
    >
      {y !== null && (
        <View ref={countTarget?.ref} onLayout={countTarget?.onLayout} collapsable={false}>
          <TickText
            key={tickKey}
            value={`${shownX ?? x}/${y}`}
            style={styles.count}
            numberOfLines={1}
          />
        </View>
      )}
    </Filled>
  );
}

type FilledProps = {
  label: string;
  name: string;
  subline: string;
  /** Null for a neutral plate. */
  ink: string | null;
  children: ReactNode;
};

function Filled({ label, name, subline, ink, children }: FilledProps) {
  const scale = useFontScale();
  const nameScale = useFontScale(albumScreen.titleMaxFontScale);
  const free = cover.height - lineHeight.caption * scale;
  const nameLines = Math.max(1, Math.floor(free / (lineHeight.title * nameScale)));
  const plain = ink === null && styles.plain;
  const ground = ink === null ? styles.muted : { backgroundColor: eraFieldColor(ink) };
  return (
    <View accessible aria-label={label} style={[styles.plate, ground]}>
      <View style={styles.words}>
        <FitText
          style={[styles.name, plain]}
          maxFontScale={albumScreen.titleMaxFontScale}
          maxLines={nameLines}
        >
          {name}
        </FitText>
        <FitText style={[styles.subline, ink === null && styles.quiet]}>{subline}</FitText>
      </View>
      {children}
    </View>
  );
}

const { cover } = albumScreen;

const styles = StyleSheet.create({
  plate: coverPlate,
  muted: { backgroundColor: colors.surfaceMuted },
  words: { flex: 1 },
  name: { ...type.title, color: colors.plateKnockout },
  subline: { ...type.caption, color: colors.plateKnockout },
  plain: { color: colors.text },
  quiet: { color: colors.textMuted },
  count: { ...type.counterLg, color: colors.plateKnockout },
});
