import {useState, type PropsWithChildren} from 'react';
import {Platform} from 'react-native';
import {
  SafeAreaInsetsContext,
  SafeAreaProvider,
  useSafeAreaInsets,
  type SafeAreaProviderProps,
} from 'react-native-safe-area-context';

/** Measures how much of its children the OS's bars cover. Children read the result with `useSafeAreaInsets`. */
export const SafeArea = ({children, ...props}: SafeAreaProviderProps) => (
  <SafeAreaProvider {...props}>
    <LastVisibleInsets>{children}</LastVisibleInsets>
  </SafeAreaProvider>
);

/**
 * Ignores the insets of hidden screens. iOS measures all screens again when the keyboard opens or closes, and reports
 * zero for hidden ones. Their content would move behind the status bar, and jump back when the player returns.
 */
function LastVisibleInsets({children}: PropsWithChildren) {
  const measuredInsets = useSafeAreaInsets();
  const [insets, setInsets] = useState(measuredInsets);
  const isHidden = Platform.OS === 'ios' && !measuredInsets.top && !measuredInsets.bottom;
  if (measuredInsets !== insets && !isHidden) setInsets(measuredInsets);
  return <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>;
}
