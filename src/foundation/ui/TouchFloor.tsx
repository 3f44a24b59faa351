import { StyleSheet, View } from 'react-native';
import { useScreenReader } from '../screenReader';

/**
 * Render it in a labelled element, below layers with `pointerEvents: 'none'`. Without it, TalkBack
 * does not find the element under a finger on these layers.
 */
export function TouchFloor() {
  return useScreenReader() && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
