import { logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { setChannel } from '@/platform/notifications/notifications';

export const WORLD_CHANNEL_ID = 'world';
const CALL_CHANNEL_ID = 'call';
export const PROXIMITY_CHANNEL_ID = 'proximity';

const channels = {
  /** Notifications that the app creates itself, such as for nearby points. */
  [PROXIMITY_CHANNEL_ID]: { name: 'proximity.channelName', tag: 'notify' },
  /** Push notifications about points and trades. */
  [WORLD_CHANNEL_ID]: { name: 'pushWorld.channelName', tag: 'push' },
  /** Push notifications that suggest a walk, or a stone at home. */
  [CALL_CHANNEL_ID]: { name: 'call.channelName', tag: 'push' },
} as const;
type ChannelId = keyof typeof channels;

const made = new Set<ChannelId>();

/**
 * Creates the channel once per session of the app; never throws. Android drops notifications on an
 * unknown channel.
 */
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
