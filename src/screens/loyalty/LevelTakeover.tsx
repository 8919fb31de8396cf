/*
 * Shows a full-page modal for one reached level, with an image that springs into view over rays.
 * Whether the level is global decides the colors, the image and the second button, while the
 * rewards text decides which group of subtitles is used. On mount, the modal also asks for the
 * next level popup, so a series of levels continues without help from the caller.
 */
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

/**
 * `rayColor` is passed to the SVG as its fill and isn't part of the stylesheet, since it depends
 * on the level and not on the edition or window.
 */
const levelThemes = {
  global: {rayColor: '#2500B2', image: require('@/assets/globalLevel.png')},
  game: {rayColor: '#001D32', image: require('@/assets/gameLevel.png')},
};

/** Celebrates a new global or game level, and shows its rewards. */
export function LevelTakeover({componentId, _id, level, rewards}: ScreenProps & LevelInfo) {
  const {dismissModal} = useNavigation(componentId);
  const isReducedMotion = useReducedMotion();
  const scale = useSharedValue(0);
  // The image starts at scale 0, so it stays invisible until this spring runs. The shared value
  // keeps its identity, so the animation plays once per mount.
  useEffect(() => scale.set(withSpring(1)), [scale]);
  const scaleStyle = useAnimatedStyle(() => ({transform: [{scale: scale.get()}]}));
  // The player may have reached several levels at once. Queue the modal for the next one.
  useEffect(() => void showNextPopup([PopupTypes.LEVEL_TAKEOVER]).catch(() => {}), []);

  // Every other ID counts as a game, including games this app version has no texts for.
  const isGlobal = _id === LevelTypes.global;
  const {rayColor, image} = isGlobal ? levelThemes.global : levelThemes.game;
  // An empty string and a missing value both select the subtitles without rewards. For `chess`
  // without rewards, the keys tried are `noRewardSubTitles.chess` and then
  // `noRewardSubTitles.global`.
  const subtitleKeyPrefix = `loyalty.levelTakeovers.${rewards ? 'rewardSubTitles' : 'noRewardSubTitles'}`;

  // The buttons sit outside the scroll view, so they stay in reach when long rewards make the
  // content scroll.
  return (
    <View style={styles.page}>
      <ModalHeader componentId={componentId} showLogo barStyle={contrastingBarStyle} />
      <ScrollView contentContainerStyle={styles.content}>
        <TakeOverSvg width={wp(100)} height={styles.rays.height} fill={rayColor}>
          <Animated.View style={scaleStyle}>
            <RasterImage source={image} style={styles.image} />
          </Animated.View>
        </TakeOverSvg>
        <View style={[styles.pill, isGlobal && styles.globalPill]}>
          <Text style={[styles.level, isGlobal && styles.globalLevel]}>
            {t('loyalty.levelTakeovers.title', {level})}
          </Text>
        </View>
        <Text accessibilityRole="header" style={styles.subtitle}>
          {/* Games without their own translation use the global subtitle. */}
          {t([`${subtitleKeyPrefix}.${_id}`, `${subtitleKeyPrefix}.${LevelTypes.global}`])}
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
      {!isReducedMotion && <Confetti />}
    </View>
  );
}
