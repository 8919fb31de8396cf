import {StyleSheet, View} from 'react-native';
import type {SharedValue} from 'react-native-reanimated';

import {Animation} from '@/platform/animations';

/** Full-screen confetti that doesn't block touches. Plays once, unless `animationTimer` sets the progress (0 to 1). */
export const Confetti = ({animationTimer}: {animationTimer?: SharedValue<number>}) => (
  <View style={styles.layer}>
    <Animation
      source={require('@/assets/animations/confetti.lottie')}
      progress={animationTimer}
      resizeMode="cover"
      style={styles.animation}
    />
  </View>
);

const styles = StyleSheet.create({
  layer: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  animation: {width: '100%', height: '100%'},
});
