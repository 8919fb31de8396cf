/*
 * Shows four introduction cards in a carousel above a footer that depends on whether the player is
 * signed in. Signed-in players get one button that dismisses the modal. Signed-out users get
 * sign-up and log-in buttons, which call the onboarding navigation directly and don't dismiss the
 * modal here.
 */
import {StyleSheet, View} from 'react-native';

import {Carousel, ModalHeader, PrimaryButton, RasterImage, SecondaryButton} from '@/components';
import {t} from '@/i18n';
import {goToOnboarding, setNestedOnboardingRoot, useNavigation} from '@/navigation';
import {Animation} from '@/platform/animations';
import type {ScreenProps} from '@/platform/navigation/types';
import {useIsSignedIn} from '@/store';
import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle, wp} from '@/theme';

/**
 * The dots have a negative `bottom`, which moves them 17.5 scaled units below the carousel. Its
 * bottom margin of 30 leaves room for them above the footer, so the two values should change
 * together. In the footer row, `flex: 1` splits the width equally between two buttons and gives a
 * single button all of it.
 */
const {styles} = createThemedStyles({
  base: {
    page: {flex: 1, ...getBottomInsetStyle(), backgroundColor: COLORS.BASE_SURFACE},
    carousel: {flex: 1, marginTop: scaledWidth(15), marginBottom: scaledWidth(30)},
    dots: {bottom: scaledWidth(-17.5)},
    card: {width: wp(90), height: '100%'},
    animation: StyleSheet.absoluteFill,
    footer: {
      flexDirection: 'row',
      columnGap: scaledWidth(16),
      paddingTop: scaledWidth(16),
      ...getBottomInsetStyle(scaledWidth(16)),
      paddingHorizontal: scaledWidth(16),
      borderTopWidth: 1,
      borderTopColor: COLORS.BASE_BORDER,
    },
    button: {flex: 1},
  },
  editions: {sports_tessel: {page: {backgroundColor: COLORS.BASE_BACKGROUND}}},
});

/** All editions use these translations, despite the name. */
const translationPrefix = 'sports_tessel.welcomeModal';
/**
 * Completed by the card's name, for example `pickSelection.guides.welcome.picks`. The texts
 * describe the cards to screen readers.
 */
const imageDescriptionPrefix = 'pickSelection.guides.welcome';

/** `contestId` is unused. The pick selection screen passes it to every game's introduction. */
type Props = ScreenProps & {contestId?: string};

/** Introduces the game, and lets signed-out users sign up or log in. */
export function WelcomeModal({componentId}: Props) {
  // Decides only which footer is shown. The cards are the same for both groups.
  const isSignedIn = useIsSignedIn();
  const {dismissModal} = useNavigation(componentId);
  // The animations have no text of their own, so each sits in an accessible view with an image
  // role and a label, which a screen reader announces as one picture. The two still images use
  // `alt` for the same purpose. A new card needs one of these descriptions as well.
  return (
    <View style={styles.page}>
      <ModalHeader componentId={componentId} showLogo />
      <Carousel containerStyle={styles.carousel} dotContainerStyle={styles.dots}>
        <View accessible role="img" aria-label={t(`${imageDescriptionPrefix}.picks`)} style={styles.card}>
          <Animation
            source={require('@/assets/animations/welcomePicks.lottie')}
            loop
            style={styles.animation}
          />
        </View>
        <View accessible role="img" aria-label={t(`${imageDescriptionPrefix}.winnings`)} style={styles.card}>
          <Animation
            source={require('@/assets/animations/welcomeWinnings.lottie')}
            loop
            style={styles.animation}
          />
        </View>
        <RasterImage
          source={require('@/assets/Welcome-CFL.png')}
          alt={t(`${imageDescriptionPrefix}.sports`)}
          style={styles.card}
        />
        <RasterImage
          source={require('@/assets/Welcome-States.png')}
          alt={t(`${imageDescriptionPrefix}.states`)}
          style={styles.card}
        />
      </Carousel>
      <View style={styles.footer}>
        {isSignedIn ? (
          <PrimaryButton
            text={{i18nKey: `${translationPrefix}.button`}}
            onPress={() => void dismissModal()}
            style={styles.button}
          />
        ) : (
          <>
            <PrimaryButton
              text={{i18nKey: `${translationPrefix}.signUp`}}
              onPress={goToOnboarding}
              style={styles.button}
            />
            <SecondaryButton
              text={{i18nKey: `${translationPrefix}.logIn`}}
              onPress={setNestedOnboardingRoot}
              style={styles.button}
            />
          </>
        )}
      </View>
    </View>
  );
}
