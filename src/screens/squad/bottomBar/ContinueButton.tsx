import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {View} from 'react-native';

import {PrimaryButton} from '@/components';
import {useNavigation} from '@/navigation';
import {useThrottledPress} from '@/utils';

import {styles} from './SquadBottomBar.styles';

type Props = {isLoading: boolean; hasThresholds: boolean; openReview: () => void};

/**
 * Opens the review once the thresholds are loaded. The button looks enabled during a refetch, because refetches are
 * frequent. A press during a refetch opens the review as soon as the refetch has finished.
 */
export function ContinueButton({isLoading, hasThresholds, openReview}: Props) {
  const {isOnTop} = useNavigation();
  const throttlePress = useThrottledPress(250);
  const isPressPending = useRef(false);
  /** Shows the player that the button was pressed, because a refetch can take seconds on a slow network. */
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
    // Changing the squad clears its thresholds, which cancels the pending press.
    if (!isRefetching) finishPendingPress();
  }, [isLoading, hasThresholds]);

  return (
    <View
      collapsable={false}
      onStartShouldSetResponderCapture={() => {
        handleTouch();
        return false;
      }}
      // If a refetch starts during the touch, it disables the button, and `onPress` doesn't run.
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
