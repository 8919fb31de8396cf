/*
 * Reads and changes the signed-in player's account and lets admins look up players. Where a URL
 * contains a user ID, it is read from the store at the time of the call, so callers never pass
 * their own ID and must be signed in. Profile changes all pass through `updateUser`. URLs are bare
 * paths here, without the `baseURL` that hosted services put in front.
 */
import {UserStatuses} from '@/constants/accounts';
import {toFormDataPart} from '@/platform/uploads';
import {getSignedInUserId} from '@/store';

import {networkingService} from './networking';
import {omitMissing} from './omitMissing';
import {path} from './path';
import type {
  IdentityDetails,
  ProfilePictureResponse,
  ReferralLinkResponse,
  UserConsent,
  UserResponse,
  UsersResponse,
} from './records';

export type PickedPhoto = {path: string; mime: string; filename?: string | null};

type UserCriteria = {username?: string; emailAddress?: string; userId?: string};

/** Returns only the first non-empty criterion. */
function toSearchParams({username, emailAddress, userId}: UserCriteria) {
  if (username) return {username};
  if (emailAddress) return {emailAddress};
  // The query parameter is plural even though a single ID is sent.
  if (userId) return {userIds: userId};
  return undefined;
}

export class UserService {
  static endpoints = {
    user: (userId: string) => path`/api/v1/users/${userId}`,
    uploadProfilePicture: (userId: string) => path`/api/v1/users/${userId}/images/profile`,
    verifyUserIdentity: (userId: string) => path`/api/v1/users/${userId}/verification`,
    deleteUser: (userId: string) => path`/api/v1/users/${userId}/status`,
    getReferralLink: (userId: string) => path`/api/v1/users/${userId}/referral`,
    selfExcludeUser: '/api/v1/users/self-exclude',
    saveLocation: '/api/v1/users/initial-location',
    getUserForAdmin: '/api/v2/users',
  };

  getUser() {
    return networkingService.get<UserResponse>({url: UserService.endpoints.user(getSignedInUserId())});
  }

  updateUsername({username}: {username: string}) {
    return this.updateUser({username});
  }

  updateEmail({email}: {email: string}) {
    return this.updateUser({email});
  }

  updateConsent({
    marketingPhone,
    marketingEmail,
    marketingPush,
  }: {
    /**
     * Keeps the optional keys of `UserConsent` and also allows null, for a choice that the player
     * hasn't made.
     */
    [consent in keyof UserConsent]: boolean | null;
  }) {
    // Drops null and undefined but keeps false, so a refusal reaches the server: {marketingPush:
    // false, marketingEmail: null} sends {marketingPush: false}. Without any choice, an empty
    // `consent` object is still sent.
    return this.updateUser({consent: omitMissing({marketingPhone, marketingEmail, marketingPush})});
  }

  updateFCMToken({token}: {token: string}) {
    return this.updateUser({fcmToken: token});
  }

  async uploadProfilePicture({photo}: {photo: PickedPhoto}) {
    // Read once, before the await, so that the URL and the form field name the same user even if
    // the sign-in changes while the photo is prepared.
    const userId = getSignedInUserId();
    const form = new FormData();
    // A photo without a file name, be it null, undefined or blank, is uploaded as 'tmpFile'.
    form.append(
      'photo',
      await toFormDataPart({path: photo.path, name: photo.filename || 'tmpFile', type: photo.mime}),
    );
    form.append('userId', userId);
    return networkingService.post<ProfilePictureResponse>({
      url: UserService.endpoints.uploadProfilePicture(userId),
      data: form,
      hasLongTimeout: true,
    });
  }

  /**
   * Takes `ssnLast4` out of the details so that a blank one can be left out while the rest is sent
   * unchanged.
   */
  verifyUser({ssnLast4, ...details}: IdentityDetails) {
    return networkingService.post({
      url: UserService.endpoints.verifyUserIdentity(getSignedInUserId()),
      data: {...details, ssnLast4: ssnLast4 || undefined},
    });
  }

  /**
   * Deletion is a status change sent by PATCH, not an HTTP DELETE.
   */
  deleteUser() {
    return networkingService.patch({
      url: UserService.endpoints.deleteUser(getSignedInUserId()),
      data: {newStatus: UserStatuses.DELETED},
    });
  }

  /** Blocks the player's own account for `limit` years. */
  selfExcludeUser({limit}: {limit: 1 | 2 | 3}) {
    return networkingService.post({url: UserService.endpoints.selfExcludeUser, data: {limit}});
  }

  /**
   * The token is sent only as the `xpoint` header; there is no body.
   */
  saveLocation({xpointToken}: {xpointToken: string}) {
    return networkingService.post({
      url: UserService.endpoints.saveLocation,
      headers: {xpoint: xpointToken},
    });
  }

  /** Finds a player by username, email address, or ID. For admins only. */
  getAdminUser(criteria: UserCriteria) {
    return networkingService.get<UsersResponse>({
      url: UserService.endpoints.getUserForAdmin,
      params: toSearchParams(criteria),
    });
  }

  getReferralLink() {
    return networkingService.get<ReferralLinkResponse>({
      url: UserService.endpoints.getReferralLink(getSignedInUserId()),
    });
  }

  /**
   * The body holds just the changed field, so an update of the email address doesn't resend the
   * username.
   */
  private updateUser(change: Record<string, unknown>) {
    return networkingService.patch({url: UserService.endpoints.user(getSignedInUserId()), data: change});
  }
}

export const userService = new UserService();
