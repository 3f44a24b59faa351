import { logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { setChannel } from '@/platform/notifications/notifications';

export const WORLD_CHANNEL_ID = 'world';
export const CALL_CHANNEL_ID = 'call';
export const PROXIMITY_CHANNEL_ID = 'proximity';

const channels = {
  /** What the phone notices by itself. */
  [PROXIMITY_CHANNEL_ID]: { name: 'proximity.channelName', tag: 'notify' },
  /** What happened at points and with trades. */
  [WORLD_CHANNEL_ID]: { name: 'pushWorld.channelName', tag: 'push' },
  /** Invitations to a walk, and home. */
  [CALL_CHANNEL_ID]: { name: 'call.channelName', tag: 'push' },
} as const;
type ChannelId = keyof typeof channels;

const made = new Set<ChannelId>();

/** The phone drops a notification on a channel that it does not know. Made once in a run; never fails. */
async function ensureChannel(id: ChannelId): Promise<void> {
  if (made.has(id)) return;
  made.add(id);
  const { name, tag } = channels[id];
  try {
    await setChannel({ id, name: i18n.t(name), vibrationMs: [0, 180] });
  } catch (error) {
    made.delete(id);
    logWalk(tag, `${id} channel failed ${String(error).slice(0, 120)}`);
  }
}

export const ensureWorldChannel = () => ensureChannel(WORLD_CHANNEL_ID);
export const ensureCallChannel = () => ensureChannel(CALL_CHANNEL_ID);
export const ensureProximityChannel = () => ensureChannel(PROXIMITY_CHANNEL_ID);
