import {View, type StyleProp, type ViewStyle} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

/**
 * Keeps what follows clear of the status bar. `SafeAreaView` hears of it only after it was drawn, and all below it would
 * jump.
 */
export const StatusBarSpace = ({style}: {style?: StyleProp<ViewStyle>}) => (
  <View style={[style, {height: useSafeAreaInsets().top}]} />
);
