import {StyleSheet, View} from 'react-native';

import {LoadFailure} from '@/components/lists/LoadFailure';
import {COLORS} from '@/theme';
import {NoResponseError, type OperationError} from '@/utils/errors';

const notLoaded = new NoResponseError();

type Props = {error?: OperationError; reload: () => unknown};

/** Covers a page that can't be loaded, and gets it. */
export const PageFailure = ({error = notLoaded, reload}: Props) => (
  <View style={styles.cover}>
    <LoadFailure error={error} retry={reload} />
  </View>
);

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, justifyContent: 'center', backgroundColor: COLORS.BASE_BACKGROUND},
});
