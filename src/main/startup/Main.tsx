import {ActivityIndicator, View} from 'react-native';

import {useMMPSubscription} from '@/screens/background/useMMPSubscription';
import {COLORS} from '@/theme';

import {styles} from './Main.styles';
import {ServerSwitchPrompt} from './ServerSwitchPrompt';
import {useBootstrap} from './useBootstrap';

/** The first screen of the app. Shows a loading spinner while the app starts. */
export function Main() {
  const {isBootstrapped, serverPrompt} = useBootstrap();
  useMMPSubscription(isBootstrapped);
  if (isBootstrapped) return null;
  if (serverPrompt) return <ServerSwitchPrompt {...serverPrompt} />;

  return (
    <View style={styles.container}>
      <ActivityIndicator size="large" color={COLORS.PRIMARY_TEXT} accessibilityLabel="Loading" />
    </View>
  );
}
