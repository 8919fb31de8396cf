import type {ScrollViewProps} from 'react-native';

/** Returns props that make a scroll view snap to the next card on each swipe. */
export const getCardSnapProps = (snapInterval: number, _firstCardMargin: number): ScrollViewProps => ({
  snapToInterval: snapInterval,
  snapToAlignment: 'start',
  decelerationRate: 'fast',
  disableIntervalMomentum: true,
});
