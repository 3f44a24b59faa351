import { useQuery } from '@tanstack/react-query';
import { router } from 'expo-router';
import { type ComponentProps, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useScannerState } from '@/api/stores/scannerStore';
import { takeCurrentSoftAsk, useSoftAskStore } from '@/asks/softAskStore';
import { useSoftAsk } from '@/asks/useSoftAsk';
import { soundUiTick } from '@/foundation/sounds';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { Text } from '@/foundation/ui/Text';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { walkCallHour } from '@/notifications/useCallReadyHour';
import { walkCallQueryOptions } from '@/notifications/walkCallQuery';
import { space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { guestAsks } from '@/tokens/screens';
import { CallPreview } from './CallPreview';
import { ChainDevice } from './ChainDevice';
import { ChainFooter } from './ChainFooter';
import { EventFrame } from './EventFrame';

/** Offers a walk call each evening. Returns to the map if this question is not due. */
export function NotifAskScreen() {
  const [isDue] = useState(() => useSoftAskStore.getState().current?.kind === 'notifications');
  return isDue ? <NotifAsk /> : <DismissToMap />;
}

type Phase = 'ask' | 'waiting' | 'granted';

function NotifAsk() {
  const { t } = useTranslation();
  const scanner = useScannerState();
  const bodyHeight = guestAsks.bodyLines * lineHeight.subtitle * useFontScale();
  const { data: call } = useQuery(walkCallQueryOptions);
  const { phase, hour, accept, decline, leave } = useAnswer();

  const timeOf = (at: number) => t('call.profile.hourValue', { hour: at });
  const waiting = phase === 'waiting';
  const keys: ComponentProps<typeof ChainFooter> =
    phase === 'granted'
      ? {
          label: t('starterKit.closed.next'),
          icon: 'play',
          onPress: leave,
          hint: hour === null ? null : t('softAsk.notif.doneHint', { time: timeOf(hour) }),
        }
      : {
          label: t('softAsk.notif.ok'),
          icon: 'notifications',
          waiting,
          onPress: accept,
          link: { label: t('softAsk.notif.later'), onPress: decline, disabled: waiting },
        };

  return (
    <EventFrame
      title={t('softAsk.notif.title')}
      lines={titleLines}
      footer={<ChainFooter {...keys} />}
    >
      <ChainDevice scanner={scanner} />
      <CallPreview time={call ? timeOf(walkCallHour(call)) : t('call.profile.hourUnknown')} />
      <Text style={[styles.body, { minHeight: bodyHeight }]} numberOfLines={guestAsks.bodyLines}>
        {t('softAsk.notif.body')}
      </Text>
    </EventFrame>
  );
}

const titleLines = 3;

/** Handles the player's answer. After a yes, Android's permission dialog follows. */
function useAnswer() {
  const ask = useSoftAsk();
  const [phase, setPhase] = useState<Phase>('ask');
  const [hour, setHour] = useState<number | null>(null);
  /** The current phase. The state is too late for a second press before the next render. */
  const now = useRef(phase);
  const become = (next: Phase) => {
    now.current = next;
    setPhase(next);
  };
  // A notification or link can close this screen without an answer. The question would then block
  // all later ones.
  useEffect(() => () => void takeCurrentSoftAsk(), []);

  const leave = () => router.dismissTo('/');
  const accept = async () => {
    if (now.current !== 'ask') return;
    soundUiTick();
    become('waiting');
    const { granted, hour: callHour } = await ask.accept();
    if (!granted) return leave();
    soundUiTick();
    setHour(callHour);
    become('granted');
  };
  const decline = () => {
    if (now.current !== 'ask') return;
    ask.decline();
    leave();
  };
  useScreenBackKey(() => {
    if (now.current === 'granted') leave();
    else decline();
  });

  return {
    phase,
    hour,
    accept,
    decline,
    leave: () => {
      soundUiTick();
      leave();
    },
  };
}

const styles = StyleSheet.create({
  body: {
    ...type.subtitle,
    marginVertical: space.lg,
    color: colors.textBody,
    textAlign: 'center',
  },
});
