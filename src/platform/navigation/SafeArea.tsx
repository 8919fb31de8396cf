import {useState, type PropsWithChildren} from 'react';
import {Platform} from 'react-native';
import {
  SafeAreaInsetsContext,
  SafeAreaProvider,
  useSafeAreaInsets,
  type SafeAreaProviderProps,
} from 'react-native-safe-area-context';

/** Measures the safe area insets of this view, and provides them to `useSafeAreaInsets`. */
export const SafeArea = ({children, ...props}: SafeAreaProviderProps) => (
  <SafeAreaProvider {...props}>
    <LastVisibleInsets>{children}</LastVisibleInsets>
  </SafeAreaProvider>
);

/**
 * Keeps the last insets while a screen is hidden. When the keyboard opens or closes, iOS reports zero insets for hidden
 * screens, which would make their content jump when the player returns.
 */
function LastVisibleInsets({children}: PropsWithChildren) {
  const measuredInsets = useSafeAreaInsets();
  const [insets, setInsets] = useState(measuredInsets);
  const isHidden = Platform.OS === 'ios' && !measuredInsets.top && !measuredInsets.bottom;
  if (measuredInsets !== insets && !isHidden) setInsets(measuredInsets);
  return <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>;
}
