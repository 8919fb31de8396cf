import {useState, type PropsWithChildren} from 'react';
import {Platform} from 'react-native';
import {
  SafeAreaInsetsContext,
  SafeAreaProvider,
  useSafeAreaInsets,
  type SafeAreaProviderProps,
} from 'react-native-safe-area-context';

/** Knows what the system's bars cover of what it holds. */
export const SafeArea = ({children, ...props}: SafeAreaProviderProps) => (
  <SafeAreaProvider {...props}>
    <LastSeen>{children}</LastSeen>
  </SafeAreaProvider>
);

/**
 * With each keyboard, iPhones also measure the tabs and screens that are out of sight, of which nothing is covered. They
 * would move beneath the status bar, and jump back before the eyes of who returns to them.
 */
function LastSeen({children}: PropsWithChildren) {
  const measured = useSafeAreaInsets();
  const [insets, setInsets] = useState(measured);
  const isOutOfSight = Platform.OS === 'ios' && !measured.top && !measured.bottom;
  if (measured !== insets && !isOutOfSight) setInsets(measured);
  return <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>;
}
