import {View, type StyleProp, type ViewStyle} from 'react-native';

import {PressableOpacity, RewardIcon, Switch, Text, TextWrapper} from '@/components';
import {haptics} from '@/platform/haptics';
import type {Reward} from '@/services/records';
import {selectPickEmRewardId, useAppDispatch, useReduxSelector} from '@/store';
import type {ContestScope} from '@/store/contests';
import {setRewardId} from '@/store/pickEm';
import {COLORS, scaledWidth} from '@/theme';

import {PromoExpiration} from './PromoExpiration';
import {styles} from './rewards.styles';

type Props = ContestScope & {
  reward: Reward;
  /** Hides the description and the expiration date, and shortens the title. */
  minimal?: boolean;
  /** Called after the player applies or removes the reward. */
  onPress?: () => void;
  /** Called when the player taps the row outside the switch. */
  onOpen?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A row with a reward and a switch that applies it to the entry. */
export function PromoSelectorItem({
  reward,
  minimal = false,
  onPress,
  onOpen,
  containerStyle,
  ...scope
}: Props) {
  const {_id, type, title, subTitle, quickDescription, expirationDate} = reward;
  const dispatch = useAppDispatch();
  const isApplied = useReduxSelector(selectPickEmRewardId(scope)) === _id;
  const numberOfLines = minimal ? 2 : undefined;
  const textStyle = isApplied && styles.appliedText;

  const toggleReward = (isOn: boolean) => {
    haptics.play('impactLight');
    dispatch(setRewardId({...scope, rewardId: isOn ? _id : ''}));
    onPress?.();
  };

  const description = (
    <>
      <RewardIcon
        type={type}
        width={scaledWidth(24)}
        color={isApplied ? COLORS.REWARD_PRIMARY : COLORS.PRIMARY_TEXT}
      />
      <View style={styles.texts}>
        <Text numberOfLines={numberOfLines} style={[styles.title, textStyle]}>
          {title}
        </Text>
        {subTitle && (
          <TextWrapper
            {...subTitle}
            numberOfLines={numberOfLines}
            interceptTouch
            style={[styles.subTitle, textStyle]}
          />
        )}
        {!minimal && quickDescription && <Text style={styles.subTitle}>{quickDescription}</Text>}
        {!minimal && expirationDate && <PromoExpiration expirationDate={expirationDate} />}
      </View>
    </>
  );
  return (
    <View style={[styles.row, isApplied && styles.appliedRow, containerStyle]}>
      {onOpen ? (
        <PressableOpacity onPress={onOpen} style={styles.reward}>
          {description}
        </PressableOpacity>
      ) : (
        <View style={styles.reward}>{description}</View>
      )}
      <View style={styles.switch}>
        <Switch
          accessibilityLabel={title}
          value={isApplied}
          onValueChange={toggleReward}
          color={COLORS.REWARD_PRIMARY}
        />
      </View>
    </View>
  );
}
