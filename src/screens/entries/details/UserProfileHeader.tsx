import {View} from 'react-native';

import {Text, UserImageWithFallback} from '@/components';
import type {ContestEntry} from '@/services/records';
import {scaledWidth} from '@/theme';

import {styles} from './headers.styles';

/** Shows the entry's owner. */
export const UserProfileHeader = ({user}: {user: NonNullable<ContestEntry['user']>}) => (
  <View style={styles.owner}>
    <View style={styles.ownerDivider} />
    <View style={styles.ownerRow}>
      <UserImageWithFallback image={user.image} size={scaledWidth(32)} style={styles.ownerImage} />
      <Text numberOfLines={1} style={styles.ownerName}>
        {user.username}
      </Text>
    </View>
  </View>
);
