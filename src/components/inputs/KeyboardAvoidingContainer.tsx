import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {ScrollView} from '@/components/ScrollView';
import {COLORS} from '@/theme';

type Props = {
  children?: ReactNode;
  /** Defaults to white, even in dark editions. */
  backgroundColor?: string;
};

/** Scroll view for a form. Keeps the focused field visible when the keyboard opens. */
export const KeyboardAvoidingContainer = ({children, backgroundColor}: Props) => (
  <ScrollView
    style={[styles.fill, {backgroundColor: backgroundColor || COLORS.WHITE}]}
    contentContainerStyle={styles.content}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({fill: {flex: 1}, content: {flexGrow: 1}});
