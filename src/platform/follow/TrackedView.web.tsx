import { type ComponentRef, memo, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { FollowProps } from './createTrackedValue';
import { type Follower, followersOf } from './createTrackedValue.web';

function levelAt(now: number, { from, to }: NonNullable<FollowProps['opacity']>): number {
  const last = from.length - 1;
  if (now <= (from[0] ?? 0)) return to[0] ?? 1;
  if (now >= (from[last] ?? 0)) return to[last] ?? 1;
  const next = from.findIndex((at) => at > now);
  const [a = 0, b = 1] = [from[next - 1], from[next]];
  const [low = 0, high = 0] = [to[next - 1], to[next]];
  return low + ((high - low) * (now - a)) / (b - a);
}

/** Sets the styles directly: a re-render of each view would be a frame late. */
export const TrackedView = memo(function TrackedView(props: FollowProps) {
  const { value, shift, drop, opacity, flips, style, children } = props;
  const box = useRef<ComponentRef<typeof View>>(null);

  useLayoutEffect(() => {
    const node = box.current as unknown as HTMLElement | null;
    const entry = followersOf.get(value);
    if (!node || !entry) return;
    const follow: Follower = (now) => {
      if (opacity) node.style.opacity = String(levelAt(now, opacity));
      const transform = [
        shift !== undefined && `translateX(${now * shift}px)`,
        drop !== undefined && `translateY(${now * drop}px)`,
        flips && `scaleX(${now < 0 ? -1 : 1})`,
      ].filter(Boolean);
      if (transform.length > 0) node.style.transform = transform.join(' ');
    };
    follow(entry.now);
    entry.followers.add(follow);
    return () => void entry.followers.delete(follow);
  });

  return (
    <View ref={box} style={style}>
      {children}
    </View>
  );
});
