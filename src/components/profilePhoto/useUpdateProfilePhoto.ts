/*
 * Takes a new profile photo from the popup to the store. `uploadProfilePhoto` waits for the
 * player's choice, passes the photo to `upload`, and turns anything thrown along the way into a
 * `Result`. `upload` sends the photo, falls back on the user record if the response is lost, and
 * then updates the store.
 */
import {ButtonTypes} from '@/constants/presentation';
import {showPopup} from '@/navigation/messages';
import {
  SELECTION_CANCELED,
  photoPicker,
  PERMISSION_DENIED,
  type Photo,
  type PhotoRequest,
} from '@/platform/photoPicker';
import {useConfigService, useUserService} from '@/services';
import {selectUserProfileImage, store, useAppDispatch} from '@/store';
import {setProfileImage} from '@/store/user';
import {NetworkingError, NoResponseError, type OperationError} from '@/utils/errors';
import {ensureSaved} from '@/utils/ensureSaved';
import {useOperation} from '@/utils/useOperation';

/**
 * A cancellation is `{success: false}` without an `error`, so callers can tell it from a failure
 * and stay silent.
 */
type Result = {success?: boolean; error?: OperationError | null};

const createPhotoError = (errorCode: string) => new NetworkingError({name: 'Photo Error', errorCode});

/** Lets the player take or select a photo, and returns it cropped to a square of `size` pixels. */
const promptForPhoto = (size: number) =>
  new Promise<Photo>((resolve, reject) => {
    // Resolving with the picker's promise passes on its outcome, so a rejection by the picker also
    // rejects `promptForPhoto`.
    const pickFrom = (from: PhotoRequest['from']) => () => resolve(photoPicker.pick({from, size}));
    showPopup({
      title: {i18nKey: 'profile.edit.photo.title'},
      content: {i18nKey: 'profile.edit.photo.content'},
      buttons: [
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'profile.edit.photo.cameraRoll'},
          onPress: pickFrom('library'),
        },
        {
          type: ButtonTypes.PRIMARY,
          text: {i18nKey: 'profile.edit.photo.uploadPhoto'},
          onPress: pickFrom('camera'),
        },
        {
          type: ButtonTypes.SECONDARY,
          text: {i18nKey: 'profile.edit.photo.cancel'},
          // Uses the picker's own cancellation message, so that closing the popup and leaving the
          // photo library are handled alike.
          onPress: () => reject(new Error(SELECTION_CANCELED)),
        },
      ],
    });
  });

export function useUpdateProfilePhoto() {
  const configService = useConfigService();
  const userService = useUserService();
  const dispatch = useAppDispatch();
  const {upload, isLoading} = useOperation({
    upload: async (photo: Photo) => {
      // Has to be read before the photo is sent, because `checkUserRecord` needs the old path for
      // its comparison. It's read from the store directly to get the value at the time of the
      // upload, not of the last render.
      const previousPath = selectUserProfileImage(store.getState())?.path;
      let newPath: string | undefined;

      const sendPhoto = async () => {
        const response = await userService.uploadProfilePicture({photo});
        newPath = response?.publicUrl;
        // Treat a missing URL like a lost response so that `ensureSaved` checks the user record.
        if (!newPath) throw new NoResponseError();
      };
      // The record proves a successful upload only if its path has changed. With `/old.png` before
      // the upload, `/new.png` counts as saved, but `/old.png` or no path doesn't.
      const checkUserRecord = async () => {
        const {user} = await userService.getUser();
        newPath = user.profile?.image?.path;
        return Boolean(newPath) && newPath !== previousPath;
      };
      await ensureSaved(sendPhoto(), checkUserRecord);

      if (newPath) dispatch(setProfileImage({path: newPath}));
      return {success: true};
    },
  });

  const uploadProfilePhoto = async (): Promise<Result> => {
    try {
      const photo = await promptForPhoto(configService.getValue('defaults.profile.imageSize', 400));
      // `await` is needed here. Without it, `finally` would clean up the picked photo while it's
      // still being uploaded, and `catch` would miss a rejected upload.
      return await upload(photo);
    } catch (cause) {
      const reason = cause instanceof Error ? cause.message : undefined;
      if (reason === SELECTION_CANCELED) return {success: false};
      if (reason === PERMISSION_DENIED) {
        return {error: createPhotoError('localErrors.userPermissionsPhotosDenied')};
      }
      return {error: createPhotoError('localErrors.errorUploadingPhoto')};
    } finally {
      void photoPicker.clean();
    }
  };

  return {uploadProfilePhoto, isLoading};
}
