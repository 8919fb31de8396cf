import {StyleSheet, View} from 'react-native';

import {LoadFailure} from '@/components/lists/LoadFailure';
import {COLORS} from '@/theme';
import {NoResponseError, type OperationError} from '@/utils/errors';

const defaultError = new NoResponseError();

type Props = {error?: OperationError; reload: () => unknown};

/** Error message with a retry button, shown on top of a web page that failed to load. */
export const PageFailure = ({error = defaultError, reload}: Props) => (
  <View style={styles.cover}>
    <LoadFailure error={error} retry={reload} />
  </View>
);

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, justifyContent: 'center', backgroundColor: COLORS.BASE_BACKGROUND},
});
