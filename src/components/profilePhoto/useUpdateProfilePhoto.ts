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

type Result = {success?: boolean; error?: OperationError | null};

const localError = (errorCode: string) => new NetworkingError({name: 'Photo Error', errorCode});

/** Lets the player choose where the photo comes from, and waits for it. */
const promptForPhoto = (size: number) =>
  new Promise<Photo>((resolve, reject) => {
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
      const before = selectUserProfileImage(store.getState())?.path;
      let path: string | undefined;
      const send = async () => {
        const reply = await userService.uploadProfilePicture({photo});
        path = reply?.publicUrl;
        // The player's record may name it all the same.
        if (!path) throw new NoResponseError();
      };
      await ensureSaved(send(), async () => {
        const {user} = await userService.getUser();
        path = user.profile?.image?.path;
        return Boolean(path) && path !== before;
      });
      if (path) dispatch(setProfileImage({path}));
      return {success: true};
    },
  });

  const uploadProfilePhoto = async (): Promise<Result> => {
    try {
      const photo = await promptForPhoto(configService.getValue('defaults.profile.imageSize', 400));
      return await upload(photo);
    } catch (cause) {
      const reason = cause instanceof Error ? cause.message : undefined;
      if (reason === SELECTION_CANCELED) return {success: false};
      const isRefused = reason === PERMISSION_DENIED;
      return {
        error: localError(`localErrors.${isRefused ? 'userPermissionsPhotosDenied' : 'errorUploadingPhoto'}`),
      };
    } finally {
      void photoPicker.clean();
    }
  };

  return {uploadProfilePhoto, isLoading};
}
