import type {ScrollViewProps} from 'react-native';

/** Returns props that make a horizontal scroll view move by one card per swipe. */
export const getCardSnapProps = (snapInterval: number, _firstCardMargin: number): ScrollViewProps => ({
  snapToInterval: snapInterval,
  snapToAlignment: 'start',
  decelerationRate: 'fast',
  disableIntervalMomentum: true,
});
