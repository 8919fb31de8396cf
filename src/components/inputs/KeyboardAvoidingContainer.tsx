import type {ReactNode} from 'react';
import {KeyboardAvoidingView, StyleSheet} from 'react-native';

import {ScrollView} from '@/components/ScrollView';
import {navigation} from '@/platform/navigation';
import {COLORS} from '@/theme';
import {isIOS} from '@/utils/platform';

type Props = {
  children?: ReactNode;
  /** White unless given, in dark editions too. */
  backgroundColor?: string;
};

/** A form's page, which scrolls and makes room for the keyboard. */
export function KeyboardAvoidingContainer({children, backgroundColor}: Props) {
  return (
    <ScrollView
      style={[styles.fill, {backgroundColor: backgroundColor || COLORS.WHITE}]}
      contentContainerStyle={styles.content}
    >
      <KeyboardAvoidingView
        behavior={isIOS() ? 'padding' : 'height'}
        keyboardVerticalOffset={navigation.constants().topBarHeight}
        style={styles.fill}
      >
        {children}
      </KeyboardAvoidingView>
    </ScrollView>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}, content: {flexGrow: 1}});
