import {View, type StyleProp, type ViewStyle} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/**
 * Spacer as tall as the status bar. Unlike `SafeAreaView`, it has the correct height on the first render, so the
 * content below doesn't jump.
 */
export const StatusBarSpace = ({style}: {style?: StyleProp<ViewStyle>}) => (
  <View style={[style, {height: useSafeAreaInsets().top}]} />
);
