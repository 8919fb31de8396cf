/*
 * Multiplies the measured height of the content by a progress between 0 (closed) and 1 (open):
 * content of 120 at progress 0.5 gives a frame of 60. The children stay mounted while closed,
 * merely clipped and hidden from accessibility.
 */
import {useEffect, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

/** Animates its height to expand or collapse its content. */
export function Collapsible({isOpen, children}: {isOpen: boolean; children: ReactNode}) {
  const contentHeight = useSharedValue(0);
  const openProgress = useSharedValue(Number(isOpen));
  useEffect(() => {
    openProgress.value = withTiming(Number(isOpen));
  }, [isOpen, openProgress]);
  const animatedStyle = useAnimatedStyle(() => ({height: contentHeight.value * openProgress.value}));

  return (
    <Animated.View aria-hidden={!isOpen} style={[styles.frame, animatedStyle]}>
      <View
        style={styles.content}
        onLayout={({nativeEvent}) => {
          contentHeight.value = nativeEvent.layout.height;
        }}
      >
        {children}
      </View>
    </Animated.View>
  );
}

/**
 * Positioned absolutely, the content keeps its natural height while the frame shrinks, so the
 * measurement stays right.
 */
const styles = StyleSheet.create({
  frame: {overflow: 'hidden'},
  content: {position: 'absolute', top: 0, right: 0, left: 0},
});
