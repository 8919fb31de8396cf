import {useEffect, useRef} from 'react';
import {View} from 'react-native';
import Animated, {useReducedMotion, ZoomIn} from 'react-native-reanimated';

import {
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
import {NAVIGATION_ROOTS} from '@/constants/screens';
import {t} from '@/i18n';
import {appTabRoots, hasPromotionsTab, showNextPopup, showPromotionsTab, useNavigation} from '@/navigation';
import {navigation} from '@/platform/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import type {LevelInfo} from '@/services/records';
import {rememberPlayer} from '@/store';
import {scaledWidth, wp} from '@/theme';

import {themedStyles} from './LevelTakeover.styles';
import {TakeOverSvg} from './TakeOverSvg';

const {styles} = themedStyles;

const looks = {
  global: {rays: '#2500B2', picture: require('@/assets/globalLevel.png')},
  game: {rays: '#001D32', picture: require('@/assets/gameLevel.png')},
};

const tabRoots: readonly string[] = appTabRoots;

const celebrateNext = () => void showNextPopup([PopupTypes.LEVEL_TAKEOVER]).catch(() => {});

/** Once the player goes on from the promotions to another tab. */
function celebrateNextAfterRewards() {
  const player = rememberPlayer();
  const stop = navigation.addListener('componentDidAppear', ({componentId}) => {
    if (componentId === NAVIGATION_ROOTS.PROMOS || !tabRoots.includes(componentId)) return;
    stop();
    if (player.isSignedIn()) celebrateNext();
  });
}

/** Celebrates a new level, above all games or in one of them, and says what it has brought. */
export function LevelTakeover({componentId, _id, level, rewards}: ScreenProps & LevelInfo) {
  const {dismissModal} = useNavigation(componentId);
  const isCalm = useReducedMotion();
  const wantsRewards = useRef(false);
  useEffect(
    () => () => {
      // An entry may have raised several levels. Who looks at the rewards of one isn't held up by the next.
      if (wantsRewards.current) celebrateNextAfterRewards();
      else celebrateNext();
    },
    [],
  );

  const isGlobal = _id === LevelTypes.global;
  const {rays, picture} = isGlobal ? looks.global : looks.game;
  const subtitles = `loyalty.levelTakeovers.${rewards ? 'rewardSubTitles' : 'noRewardSubTitles'}`;

  const viewRewards = () => {
    wantsRewards.current = true;
    showPromotionsTab();
  };

  return (
    <View style={styles.page}>
      <ModalHeader componentId={componentId} showLogo />
      <ScrollView contentContainerStyle={styles.content}>
        <TakeOverSvg width={wp(100)} height={scaledWidth(210)} fill={rays}>
          <Animated.View entering={ZoomIn.springify()}>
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
            onPress={viewRewards}
            style={styles.button}
          />
        )}
      </View>
      {!isCalm && <Confetti />}
    </View>
  );
}
