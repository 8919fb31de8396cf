/*
 * Asks the user service for matching players and reduces the response to the first one's ID and
 * username.
 */
import {useUserService} from '@/services';
import {NetworkingError, useOperation} from '@/utils';

type Criteria = {username?: string; emailAddress?: string; userId?: string};

/** Looks up a player. Fails if no player matches the criteria. */
export function useGetUser() {
  const userService = useUserService();
  return useOperation({
    getUser: async (criteria: Criteria) => {
      const {users} = await userService.getAdminUser(criteria);
      // No list, an empty list and a first user without an ID all lead to the same error below.
      const user = users?.[0];
      if (!user?._id) {
        throw new NetworkingError({
          name: 'user not found',
          message: 'could not get userId from inputs',
          errorCode: 'localErrors.userNotFound',
        });
      }
      return {userId: user._id, username: user.profile?.username};
    },
  });
}
