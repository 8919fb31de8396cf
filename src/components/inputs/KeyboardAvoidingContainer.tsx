import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {ScrollView} from '@/components/ScrollView';
import {COLORS} from '@/theme';

type Props = {
  children?: ReactNode;
  /** White unless given, in dark editions too. */
  backgroundColor?: string;
};

/** A form's page: it scrolls to what is typed, in whatever room the keyboard leaves. */
export const KeyboardAvoidingContainer = ({children, backgroundColor}: Props) => (
  <ScrollView
    style={[styles.fill, {backgroundColor: backgroundColor || COLORS.WHITE}]}
    contentContainerStyle={styles.content}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({fill: {flex: 1}, content: {flexGrow: 1}});
