import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {View} from 'react-native';

import {PrimaryButton} from '@/components';
import {useNavigation} from '@/navigation';
import {useThrottledPress} from '@/utils';

import {styles} from './SquadBottomBar.styles';

type Props = {isLoading: boolean; hasThresholds: boolean; openReview: () => void};

/**
 * Leads to the review, but not while milestones are on their way. They are renewed all evening: who presses just then
 * has seen a button like any other, and goes on as soon as they are there.
 */
export function ContinueButton({isLoading, hasThresholds, openReview}: Props) {
  const {isOnTop} = useNavigation();
  const firstPress = useThrottledPress(250);
  const isAwaited = useRef(false);
  /** It looks pressed as long as that takes: on a weak network, seconds. */
  const [looksPressed, setLooksPressed] = useState(false);
  if (looksPressed && !isLoading) setLooksPressed(false);
  const goOn = useEffectEvent(() => {
    if (isAwaited.current && hasThresholds && isOnTop()) firstPress(openReview);
    isAwaited.current = false;
  });
  useEffect(() => {
    // Another squad is another question.
    if (!isLoading || !hasThresholds) goOn();
  }, [isLoading, hasThresholds]);

  const noteTouch = () => {
    isAwaited.current = isLoading && hasThresholds;
    setLooksPressed(isAwaited.current);
  };
  return (
    <View
      collapsable={false}
      onStartShouldSetResponderCapture={() => {
        noteTouch();
        return false;
      }}
      // The renewal may have begun beneath the finger, whose press no longer counts then.
      onTouchEnd={noteTouch}
    >
      <PrimaryButton
        text={{i18nKey: 'squad.pickSelection.bottomBar.submit'}}
        disabled={isLoading || !hasThresholds}
        visualDisable={!hasThresholds || looksPressed}
        onPress={() => firstPress(openReview)}
        style={styles.submit}
      />
    </View>
  );
}
