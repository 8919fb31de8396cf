/*
 * Offers signed-out players the two ways into onboarding, and leaves the choice between these
 * buttons and `children` to `UngatedWrapper`, which follows the sign-in state.
 */
import type {ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';

import {PrimaryButton} from '@/components/buttons/PrimaryButton';
import {SecondaryButton} from '@/components/buttons/SecondaryButton';
import {t} from '@/i18n';
import {goToOnboarding, setNestedOnboardingRoot} from '@/navigation/roots';
import {COLORS, createThemedStyles, scaledWidth} from '@/theme';

import {UngatedWrapper} from './UngatedWrapper';

/**
 * Unlike in `BottomBar`, the buttons have a fixed width. With margins, each takes up 160 + 2 * 4 =
 * 168 units before scaling, so the centered pair needs 336.
 */
const {styles} = createThemedStyles({
  base: {
    row: {
      flexDirection: 'row',
      justifyContent: 'center',
      paddingVertical: scaledWidth(8),
      backgroundColor: COLORS.BASE_BACKGROUND,
    },
    button: {width: scaledWidth(160), marginHorizontal: scaledWidth(4)},
  },
});

/** Sign-up and login buttons. Signed-in players see `children` instead. */
export const UnAuthedOnboardingButtons = ({
  style,
  children,
}: {
  /**
   * Applies to the outer view, which is rendered for signed-in players too, even without
   * `children`.
   */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}) => (
  <View style={style}>
    <UngatedWrapper
      fallback={
        <View style={styles.row}>
          <PrimaryButton
            text={t('lobby.unAuthenticated.signUp')}
            onPress={goToOnboarding}
            style={styles.button}
          />
          <SecondaryButton
            text={t('lobby.unAuthenticated.login')}
            onPress={setNestedOnboardingRoot}
            style={styles.button}
          />
        </View>
      }
    >
      {children}
    </UngatedWrapper>
  </View>
);
