import {View, type StyleProp, type ViewStyle} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/**
 * Reserves the height of the status bar. `SafeAreaView` gets this height only after the first render, so the content
 * below it would jump.
 */
export const StatusBarSpace = ({style}: {style?: StyleProp<ViewStyle>}) => (
  <View style={[style, {height: useSafeAreaInsets().top}]} />
);
