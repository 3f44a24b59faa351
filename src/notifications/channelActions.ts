import { describeError, logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { setChannel } from '@/platform/notifications/notifications';

const channels = {
  /** What the phone notices by itself. */
  proximity: { name: 'proximity.channelName', tag: 'notify' },
  /** What happened at points and with trades. */
  world: { name: 'pushWorld.channelName', tag: 'push' },
  /** Invitations to a walk, and home. */
  call: { name: 'call.channelName', tag: 'push' },
} as const;
export type ChannelId = keyof typeof channels;

const made = new Set<ChannelId>();

/** The phone drops a notification on a channel that it does not know. Made once in a run; never fails. */
export async function ensureChannel(id: ChannelId): Promise<void> {
  if (made.has(id)) return;
  made.add(id);
  const { name, tag } = channels[id];
  try {
    await setChannel({ id, name: i18n.t(name), vibrationMs: [0, 180] });
  } catch (error) {
    made.delete(id);
    logWalk(tag, `${id} channel failed ${describeError(error)}`);
  }
}
