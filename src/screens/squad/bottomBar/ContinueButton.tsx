import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {View} from 'react-native';

import {PrimaryButton} from '@/components';
import {useNavigation} from '@/navigation';
import {useThrottledPress} from '@/utils';

import {styles} from './SquadBottomBar.styles';

type Props = {isLoading: boolean; hasThresholds: boolean; openReview: () => void};

/**
 * Button that opens the review screen. A press during a refetch of the thresholds takes effect when the refetch has
 * finished.
 */
export function ContinueButton({isLoading, hasThresholds, openReview}: Props) {
  const {isOnTop} = useNavigation();
  const throttlePress = useThrottledPress(250);
  const isPressPending = useRef(false);
  /** Dims the button after a press during a refetch, because a refetch can take seconds on a slow network. */
  const [isDimmed, setIsDimmed] = useState(false);
  if (isDimmed && !isLoading) setIsDimmed(false);

  const handleTouch = () => {
    isPressPending.current = isLoading && hasThresholds;
    setIsDimmed(isPressPending.current);
  };

  const finishPendingPress = useEffectEvent(() => {
    if (isPressPending.current && hasThresholds && isOnTop()) throttlePress(openReview);
    isPressPending.current = false;
  });
  useEffect(() => {
    const isRefetching = isLoading && hasThresholds;
    // Finishes a press that was made during the refetch. If the squad has changed, there are no thresholds, and the
    // press is canceled.
    if (!isRefetching) finishPendingPress();
  }, [isLoading, hasThresholds]);

  return (
    <View
      collapsable={false}
      onStartShouldSetResponderCapture={() => {
        handleTouch();
        return false;
      }}
      // Checks again at the end of the touch. If a refetch started during the touch, the button is disabled and doesn't
      // call `onPress`.
      onTouchEnd={handleTouch}
    >
      <PrimaryButton
        text={{i18nKey: 'squad.pickSelection.bottomBar.submit'}}
        disabled={isLoading || !hasThresholds}
        visualDisable={!hasThresholds || isDimmed}
        onPress={() => throttlePress(openReview)}
        style={styles.submit}
      />
    </View>
  );
}
