import type {ScrollViewProps} from 'react-native';

/** Makes a row of cards stop only where a card starts, one card further at most. */
export const getCardSnapProps = (interval: number, _margin: number): ScrollViewProps => ({
  snapToInterval: interval,
  snapToAlignment: 'start',
  decelerationRate: 'fast',
  disableIntervalMomentum: true,
});
