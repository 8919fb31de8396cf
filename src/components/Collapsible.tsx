import {useEffect, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';

/** Grows to the height of what is in it when it opens, and shrinks away when it closes. */
export function Collapsible({isOpen, children}: {isOpen: boolean; children: ReactNode}) {
  const contentHeight = useSharedValue(0);
  const openness = useSharedValue(Number(isOpen));
  useEffect(() => {
    openness.value = withTiming(Number(isOpen));
  }, [isOpen, openness]);
  const animatedStyle = useAnimatedStyle(() => ({height: contentHeight.value * openness.value}));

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

const styles = StyleSheet.create({
  frame: {overflow: 'hidden'},
  content: {position: 'absolute', top: 0, right: 0, left: 0},
});
