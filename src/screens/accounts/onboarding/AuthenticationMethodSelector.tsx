/*
 * Draws a tab for each authentication method and highlights the selected one. It has no state of
 * its own: a tap dispatches the method to the registration store, and the changed selection
 * renders the tabs again.
 */
import {View} from 'react-native';

import {EmailIcon, PhoneIcon, PressableOpacity, Text} from '@/components';
import {AuthenticationMethods} from '@/constants/accounts';
import {t} from '@/i18n';
import {selectRegistrationMethod, useAppDispatch, useReduxSelector} from '@/store';
import {setMethod} from '@/store/registration';
import {COLORS} from '@/theme';

import {styles} from './onboarding.styles';

/**
 * The tabs appear in this order. `as const` keeps the literal type of `size`, so that TypeScript
 * can check `styles[size]`: a new entry needs a style of that name with a `width`.
 */
const methods = [
  {
    method: AuthenticationMethods.PHONE,
    label: 'onboarding.methods.phone',
    Icon: PhoneIcon,
    size: 'phoneIcon',
  },
  {
    method: AuthenticationMethods.EMAIL_PASSWORD,
    label: 'onboarding.methods.email',
    Icon: EmailIcon,
    size: 'emailIcon',
  },
] as const;

/** Phone and email tabs. The sign-up and login screens share the selection. */
export function AuthenticationMethodSelector() {
  const selectedMethod = useReduxSelector(selectRegistrationMethod);
  const dispatch = useAppDispatch();
  return (
    <View accessibilityRole="tablist" style={styles.selector}>
      {methods.map(({method, label, Icon, size}) => {
        // If the store holds a method that isn't in the list, no tab is highlighted.
        const isActive = method === selectedMethod;
        return (
          <PressableOpacity
            key={method}
            accessibilityRole="tab"
            aria-selected={isActive}
            onPress={() => dispatch(setMethod({method}))}
            style={[styles.selectorItem, isActive && styles.selectorItemActive]}
          >
            <View style={styles.selectorIcon}>
              <Icon
                width={styles[size].width}
                color={isActive ? COLORS.PRIMARY_TEXT : COLORS.SECONDARY_TEXT}
              />
            </View>
            <Text style={[styles.selectorText, isActive && styles.selectorTextActive]}>{t(label)}</Text>
          </PressableOpacity>
        );
      })}
    </View>
  );
}
