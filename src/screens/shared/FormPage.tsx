import type {ReactNode} from 'react';
import {KeyboardAvoidingView, StyleSheet} from 'react-native';

import {ScrollView} from '@/components';
import {navigation} from '@/platform/navigation';
import {isAndroid, scaledWidth} from '@/utils';

/**
 * A page whose form ends in its button. Whatever the keyboard leaves of the screen can be scrolled: iOS does that to
 * the scroll view itself, Android needs the page to end above the keyboard. A tap beside the fields closes it.
 * Where the button stands at the screen's end, `KeyboardAvoidingContainer` lifts it.
 */
export function FormPage({children}: {children: ReactNode}) {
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
        contentContainerStyle={styles.content}
      >
        {children}
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  content: {flexGrow: 1, paddingBottom: scaledWidth(24)},
});
