import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {View} from 'react-native';

import {PrimaryButton} from '@/components';
import {useNavigation} from '@/navigation';
import {useThrottledPress} from '@/utils';

import {styles} from './SquadBottomBar.styles';

type Props = {isLoading: boolean; hasThresholds: boolean; openReview: () => void};

/** Button that opens the review screen. If the thresholds are being refetched, a press waits for them. */
export function ContinueButton({isLoading, hasThresholds, openReview}: Props) {
  const {isOnTop} = useNavigation();
  const throttlePress = useThrottledPress(250);
  const isPressPending = useRef(false);
  /** Dimming the button shows that a press is waiting. A refetch can take several seconds on a slow network. */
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
    // If the thresholds are missing because the squad has changed, this cancels the pending press.
    if (!isRefetching) finishPendingPress();
  }, [isLoading, hasThresholds]);

  return (
    <View
      collapsable={false}
      onStartShouldSetResponderCapture={() => {
        handleTouch();
        return false;
      }}
      // A refetch that starts during the touch disables the button, so `onPress` isn't called. Check again when the
      // touch ends.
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
