/*
 * Shows the progress within a level as a filling bar, with an optional level number and boost
 * marker. `useProgressAnimation` turns the props into animated values and `shownLevel`, and the
 * animated styles read those values, so the fill and the marker move together. The primary global
 * bar also asks for the level-up popup, based on `shownLevel` and not on the `level` prop.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {useAnimatedStyle} from 'react-native-reanimated';

import {HorizontalGradient} from '@/components/HorizontalGradient';
import {Text} from '@/components/Text';
import {Triangle} from '@/components/Triangle';
import {productId, Products} from '@/constants/edition';
import {PopupTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {showNextPopup} from '@/navigation/nextPopup';
import {selectIsViewingWheel, useReduxSelector} from '@/store';
import {COLORS, scaledWidth} from '@/theme';

import {markerColors, styles} from './LevelsProgressBar.styles';
import {RollingNumber} from './RollingNumber';
import {StarIcon} from './StarIcon';
import {useProgressAnimation} from './useProgressAnimation';

const globalGradient = {colors: COLORS.GLOBAL_LEVEL_GRADIENT, locations: COLORS.GLOBAL_LEVEL_POSITIONS};
const gameGradient = {colors: COLORS.GAME_LEVEL_GRADIENT, locations: COLORS.GAME_LEVEL_POSITIONS};

type Props = {
  /** Progress within the level, from 0 to 1. */
  progress: number;
  /**
   * Goes only to the animation hook. The number, the accessibility label, and the popup use the
   * hook's `shownLevel`.
   */
  level: number;
  /** Set this for the player's overall level, not for their level in one game. */
  isGlobal?: boolean;
  /** Lets this bar open the level-up popup. Set this on only one bar so that the popup opens once. */
  isPrimary?: boolean;
  /**
   * Adds the star and the number. The accessibility label names the level either way.
   */
  showLevel?: boolean;
  /**
   * Asks for the boost marker, which the `tessel` product never shows.
   */
  boostedXP?: boolean;
};

export function LevelsProgressBar({
  progress,
  level,
  isGlobal = false,
  isPrimary = false,
  showLevel = false,
  boostedXP = false,
}: Props) {
  const hasMarker = boostedXP && productId !== Products.tessel;
  const {fill, flash, marker, shownLevel} = useProgressAnimation({level, progress, hasMarker});

  const isViewingWheel = useReduxSelector(selectIsViewingWheel());
  // Level 0 never opens the popup. While `isViewingWheel` is true the popup has to wait, and the
  // effect below runs once it turns false.
  const shouldShowTakeover = isPrimary && isGlobal && shownLevel !== 0 && !isViewingWheel;
  // The effect doesn't read `shownLevel`, but needs it as a dependency. Otherwise, going from
  // level 4 to 5 wouldn't run it again, because the condition stays true.
  useEffect(() => {
    // Ignores a rejected promise, so a popup that fails to open doesn't cause an unhandled
    // rejection.
    if (shouldShowTakeover) showNextPopup([PopupTypes.LEVEL_TAKEOVER]).catch(() => {});
  }, [shouldShowTakeover, shownLevel]);

  // A `fill` of 0.25 gives a width of 25% of the track.
  const fillStyle = useAnimatedStyle(() => ({width: `${fill.get() * 100}%`}));
  const flashStyle = useAnimatedStyle(() => ({opacity: flash.get()}));
  // Uses the same percentage as the fill's width, which keeps the marker centered on the end of
  // the fill.
  const markerStyle = useAnimatedStyle(() => ({opacity: marker.get(), left: `${fill.get() * 100}%`}));

  // Screen readers get the target progress, such as 42 for 0.42, not the moving fill. The marker
  // is a sibling of the fill, because the fill hides its overflow and would cut the marker off.
  return (
    <View
      accessible
      role="progressbar"
      aria-label={`Level ${shownLevel}`}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(progress * 100)}
      style={styles.row}
    >
      {showLevel && (
        <>
          <StarIcon width={scaledWidth(13)} color={COLORS.GLOBAL_LEVEL} />
          <RollingNumber value={shownLevel} style={styles.level} />
        </>
      )}
      <View style={styles.track}>
        <Animated.View style={[styles.fill, fillStyle]}>
          <HorizontalGradient
            {...(isGlobal ? globalGradient : gameGradient)}
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
        <Animated.View style={[styles.flash, flashStyle]} />
        {hasMarker && (
          <Animated.View aria-hidden style={[styles.marker, markerStyle]}>
            <HorizontalGradient colors={markerColors.colors} style={styles.pill}>
              <Text style={styles.boost}>{t('loyalty.boostedXP.boostAmount')}</Text>
            </HorizontalGradient>
            <Triangle width={scaledWidth(10)} height={scaledWidth(6)} color={markerColors.tip} />
          </Animated.View>
        )}
      </View>
    </View>
  );
}
