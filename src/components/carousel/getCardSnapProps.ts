import type {ScrollViewProps} from 'react-native';

/** Returns the props of a horizontal scroll view that snaps to cards and moves by one card per swipe. */
export const getCardSnapProps = (snapInterval: number, _firstCardMargin: number): ScrollViewProps => ({
  snapToInterval: snapInterval,
  snapToAlignment: 'start',
  decelerationRate: 'fast',
  disableIntervalMomentum: true,
});
