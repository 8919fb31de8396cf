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
  /** Leaves out what only helps to choose. */
  minimal?: boolean;
  /** After the reward was applied or taken back. */
  onPress?: () => void;
  /** Makes the reward itself a button, beside its switch. */
  onOpen?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** One reward, with the switch that applies it to the entry. */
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
  const isChosen = useReduxSelector(selectPickEmRewardId(scope)) === _id;
  const lines = minimal ? 2 : undefined;
  const textStyle = isChosen && styles.chosenText;

  const apply = (isOn: boolean) => {
    haptics.play('impactLight');
    dispatch(setRewardId({...scope, rewardId: isOn ? _id : ''}));
    onPress?.();
  };

  const description = (
    <>
      <RewardIcon
        type={type}
        width={scaledWidth(24)}
        color={isChosen ? COLORS.REWARD_PRIMARY : COLORS.PRIMARY_TEXT}
      />
      <View style={styles.texts}>
        <Text numberOfLines={lines} style={[styles.title, textStyle]}>
          {title}
        </Text>
        {subTitle && (
          <TextWrapper
            {...subTitle}
            numberOfLines={lines}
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
    <View style={[styles.row, isChosen && styles.chosenRow, containerStyle]}>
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
          value={isChosen}
          onValueChange={apply}
          color={COLORS.REWARD_PRIMARY}
        />
      </View>
    </View>
  );
}
