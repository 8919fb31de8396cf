/*
 * Shows a small profile image and a name on one line. Both come either from the store or from
 * `user`, depending on `isUsersEntry`, so a profile change in the store shows up at once on the
 * player's own entries.
 */
import {View} from 'react-native';

import {UserImageWithFallback} from '@/components/images/UserImageWithFallback';
import {Text} from '@/components/Text';
import type {ContestEntry} from '@/services/records';
import {useReduxSelector} from '@/store/hooks';
import {selectUserProfileImage, selectUserUsername} from '@/store/selectors';
import {scaledWidth} from '@/theme';

import {styles} from './entries.styles';

/**
 * `highlightUsersOwnEntry` has no effect unless `isUsersEntry` is also true.
 */
type Props = {user?: ContestEntry['user']; isUsersEntry: boolean; highlightUsersOwnEntry?: boolean};

/** Shows who submitted an entry. For the player's own entries, shows the current profile instead of `user`. */
export function UsernameTitle({user, isUsersEntry, highlightUsersOwnEntry = false}: Props) {
  // Both selectors run even for other users' entries, because React requires the same hooks in the
  // same order on each render.
  const ownImage = useReduxSelector(selectUserProfileImage);
  const ownUsername = useReduxSelector(selectUserUsername);
  return (
    <View style={styles.user}>
      <UserImageWithFallback
        image={isUsersEntry ? ownImage : user?.image}
        size={scaledWidth(24)}
        style={styles.userImage}
      />
      <Text
        numberOfLines={1}
        style={[styles.username, isUsersEntry && highlightUsersOwnEntry && styles.ownUsername]}
      >
        {isUsersEntry ? ownUsername : user?.username}
      </Text>
    </View>
  );
}
