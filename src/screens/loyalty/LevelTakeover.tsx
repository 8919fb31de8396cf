import {useEffect} from 'react';
import {View} from 'react-native';
import Animated, {
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';

import {
  contrastingBarStyle,
  Confetti,
  ModalHeader,
  PrimaryButton,
  RasterImage,
  ScrollView,
  SecondaryButton,
  Text,
} from '@/components';
import {PopupTypes} from '@/constants/presentation';
import {LevelTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {hasPromotionsTab, showNextPopup, showPromotionsTab, useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {LevelInfo} from '@/services/records';
import {wp} from '@/theme';

import {styles} from './LevelTakeover.styles';
import {TakeOverSvg} from './TakeOverSvg';

const looks = {
  global: {rays: '#2500B2', picture: require('@/assets/globalLevel.png')},
  game: {rays: '#001D32', picture: require('@/assets/gameLevel.png')},
};

/** Celebrates a new level, above all games or in one of them, and says what it has brought. */
export function LevelTakeover({componentId, _id, level, rewards}: ScreenProps & LevelInfo) {
  const {dismissModal} = useNavigation(componentId);
  const isCalm = useReducedMotion();
  const scale = useSharedValue(0);
  useEffect(() => scale.set(withSpring(1)), [scale]);
  const growth = useAnimatedStyle(() => ({transform: [{scale: scale.get()}]}));
  // An entry may have raised several levels. The next one waits until this is closed.
  useEffect(() => void showNextPopup([PopupTypes.LEVEL_TAKEOVER]).catch(() => {}), []);

  const isGlobal = _id === LevelTypes.global;
  const {rays, picture} = isGlobal ? looks.global : looks.game;
  const subtitles = `loyalty.levelTakeovers.${rewards ? 'rewardSubTitles' : 'noRewardSubTitles'}`;

  return (
    <View style={styles.page}>
      <ModalHeader componentId={componentId} showLogo barStyle={contrastingBarStyle} />
      <ScrollView contentContainerStyle={styles.content}>
        <TakeOverSvg width={wp(100)} height={styles.rays.height} fill={rays}>
          <Animated.View style={growth}>
            <RasterImage source={picture} style={styles.picture} />
          </Animated.View>
        </TakeOverSvg>
        <View style={[styles.pill, isGlobal && styles.globalPill]}>
          <Text style={[styles.level, isGlobal && styles.globalLevel]}>
            {t('loyalty.levelTakeovers.title', {level})}
          </Text>
        </View>
        <Text accessibilityRole="header" style={styles.subtitle}>
          {/* A game that the texts don't know yet has reached a level all the same. */}
          {t([`${subtitles}.${_id}`, `${subtitles}.${LevelTypes.global}`])}
        </Text>
        <Text style={styles.rewards}>{rewards}</Text>
      </ScrollView>
      <View style={styles.bottomBar}>
        <PrimaryButton
          text={{i18nKey: 'loyalty.levelTakeovers.closeButton'}}
          onPress={dismissModal}
          style={styles.button}
        />
        {isGlobal && hasPromotionsTab && (
          <SecondaryButton
            text={{i18nKey: 'loyalty.levelTakeovers.viewRewards'}}
            onPress={showPromotionsTab}
            style={styles.button}
          />
        )}
      </View>
      {!isCalm && <Confetti />}
    </View>
  );
}
