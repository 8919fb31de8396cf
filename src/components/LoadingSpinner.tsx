import {ActivityIndicator, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';

import {COLORS} from '@/theme';

type Props = {
  loading?: boolean;
  color?: string;
  size?: 'small' | 'large';
  /** Style of the overlay. Set a background color to hide the content behind it. */
  container?: StyleProp<ViewStyle>;
  /** Style of the spinner itself. */
  indicator?: StyleProp<ViewStyle>;
};

/** Covers its parent with a spinner while `loading` is true. */
export function LoadingSpinner({
  loading = false,
  color = COLORS.BRAND_PRIMARY,
  size = 'large',
  container,
  indicator,
}: Props) {
  if (!loading) return null;
  return (
    <View style={[StyleSheet.absoluteFill, container]}>
      <ActivityIndicator
        color={color}
        size={size}
        accessibilityLabel="Loading"
        style={[styles.indicator, indicator]}
      />
    </View>
  );
}

const styles = StyleSheet.create({indicator: {flex: 1}});
