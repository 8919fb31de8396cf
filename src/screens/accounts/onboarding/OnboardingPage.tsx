import type {ReactNode} from 'react';
import {KeyboardAvoidingView} from 'react-native';

import {ScrollView} from '@/components';
import {navigation} from '@/platform/navigation';
import {isAndroid} from '@/utils';

import {themedStyles} from './onboarding.styles';

const {styles} = themedStyles;

/**
 * A step's page. Whatever the keyboard leaves of the screen can be scrolled: iOS does that to the scroll view
 * itself, Android needs the page to end above the keyboard. A tap beside the fields closes it.
 */
export function OnboardingPage({children}: {children: ReactNode}) {
  const {statusBarHeight, topBarHeight} = navigation.constants();
  return (
    <KeyboardAvoidingView
      behavior="padding"
      enabled={isAndroid()}
      keyboardVerticalOffset={statusBarHeight + topBarHeight}
      style={styles.page}
    >
      <ScrollView
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.pageContent}
      >
        {children}
      </ScrollView>
    </KeyboardAvoidingView>
  );
}
