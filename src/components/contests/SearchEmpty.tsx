import {View} from 'react-native';

import {Text} from '@/components/Text';
import {t} from '@/i18n';
import {NotFoundIcon} from '@/illustrations';
import {createThemedStyles, scaledWidth, Typography} from '@/theme';

const {styles} = createThemedStyles({
  base: {
    container: {
      width: scaledWidth(375),
      marginTop: scaledWidth(36),
      alignItems: 'center',
      alignSelf: 'center',
    },
    body: {
      ...Typography.TITLE,
      lineHeight: scaledWidth(32),
      marginBottom: scaledWidth(16),
      paddingHorizontal: scaledWidth(16),
    },
  },
});

export const SearchEmpty = ({searchTerm}: {searchTerm: string}) => (
  <View style={styles.container}>
    <Text style={styles.body}>
      {t('pickSelection.search.noResults.body', {searchTerm: searchTerm.trim()})}
    </Text>
    <NotFoundIcon width={scaledWidth(305)} />
  </View>
);
