import { useCallback, useEffect, useEffectEvent, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { NetworkError } from '@/api/apiErrors';
import { useDeviceLook } from '@/api/stores/scannerStore';
import type { Look } from '@/contract/looks';
import { announce } from '@/foundation/announce';
import { deviceLookColors, devicePreview } from '@/foundation/lookColors';
import { soundUiTick } from '@/foundation/sounds';
import { useTimeout } from '@/foundation/useTimeout';
import { withLook } from '@/scanner/levelLook';
import { isLookWorn, useLooks, useMarkLooksSeen, useWearLook } from '@/scanner/looksQuery';
import { conditionHint } from './lookTexts';

/**
 * The wardrobe, and the look that the player chooses. It changes at once here, and elsewhere after
 * the server's response.
 */
export function useWardrobe() {
  const { t } = useTranslation();
  const { data: answer, error, refetch } = useLooks();
  const shownLook = useDeviceLook();
  const { mutateAsync: wear } = useWearLook();
  const [message, tell] = useMessage();
  /** Looks whose request is pending, in the order of the taps. */
  const [pending, setPending] = useState<readonly Look[]>([]);
  /** The last look that the server has confirmed during this visit. */
  const [agreed, setAgreed] = useState<Look | null>(null);
  const offline = answer !== undefined && error instanceof NetworkError;

  const worn = answer?.deviceLook ?? shownLook;
  const preview = useMemo(
    () => deviceLookColors(pending.reduce((look, next) => withLook(look, next), worn)),
    [pending, worn],
  );
  const putOn = useMemo(() => {
    const chosen = new Map(pending.map((look) => [look.place, look.id]));
    return ({ id, place, worn: on }: Look) => (chosen.get(place) ?? (on ? id : null)) === id;
  }, [pending]);

  const choose = useCallback(
    async (look: Look) => {
      if (!look.owned) return tell(conditionHint(t, look));
      if (offline) return tell(t('looks.offline'));
      soundUiTick();
      setPending((before) => [...before, look]);
      try {
        await wear(look.id);
        setAgreed(look);
      } catch (refusal) {
        if (isLookWorn(look.id)) setAgreed(look);
        else tell(t(refusal instanceof NetworkError ? 'looks.offline' : 'looks.wearFailed'));
      }
      // Requests end in the order of the taps.
      setPending(([, ...rest]) => rest);
    },
    [offline, t, tell, wear],
  );

  useSeenOnLeaving(Boolean(shownLook?.hasNew || answer?.looks.some(({ isNew }) => isNew)));

  return {
    answer,
    failed: answer === undefined && error !== null,
    refetch,
    preview,
    putOn,
    choose,
    message,
    name: (pending.at(-1) ?? agreed ?? answer?.deviceLook.body)?.name ?? '',
  };
}

/** Shows a message for a limited time, and announces it to screen readers. */
function useMessage() {
  const [message, setMessage] = useState<{ text: string } | null>(null);
  useTimeout(() => setMessage(null), message ? devicePreview.hintHoldMs : null, message);
  const tell = useCallback((text: string) => {
    setMessage({ text });
    announce(text);
  }, []);
  return [message?.text ?? null, tell] as const;
}

function useSeenOnLeaving(hasNew: boolean): void {
  const { mutate: markSeen } = useMarkLooksSeen();
  const leave = useEffectEvent(() => {
    if (hasNew) markSeen();
  });
  useEffect(() => () => leave(), []);
}
